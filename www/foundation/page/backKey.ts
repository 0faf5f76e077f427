import { callHost, listenHost, onHostEvent } from '../bridge/call';
import { isInsideHost } from '../bridge/globals';

export const leaveApp = () => void callHost('Quorvane_WebView', 'exit').catch(() => undefined);

/**
 * Whoever came last takes the key: an open dialog before its screen, a screen before the stack of screens. A page that
 * still waits for its first answers can always be left.
 */
const handlers = new Set<{ run(): void }>([{ run: leaveApp }]);

export function onBackKey(run: () => void): () => void {
    const handler = { run };

    handlers.add(handler);

    return () => void handlers.delete(handler);
}

export const pressBack = () => [...handlers].pop()!.run();

/** The host sends the key as a page event, or as a message of a channel once the page has taken it over. */
export function listenToBackKey(source: 'event' | 'channel') {
    if (source === 'event' || !isInsideHost()) {
        return onHostEvent('backbutton', pressBack);
    }
    callHost('CoreAndroid', 'overrideBackbutton', true).catch(() => undefined);

    return listenHost('CoreAndroid', 'messageChannel', [], message => {
        if (message.action === 'backbutton') {
            pressBack();
        }
    });
}
