import { callHost, listenHost, onHostEvent } from '../bridge/call';
import { isInsideHost } from '../bridge/globals';

export const leaveApp = () => void callHost('Quorvane_WebView', 'exit').catch(() => undefined);

/**
 * Whoever came last takes the key: an open dialog before its screen, a screen before the stack of screens. A page that
 * still waits for its first answers can always be left.
 */
const handlers: (() => void)[] = [leaveApp];

export function onBackKey(handler: () => void): () => void {
    handlers.push(handler);

    return () => {
        const at = handlers.lastIndexOf(handler);

        if (at >= 0) {
            handlers.splice(at, 1);
        }
    };
}

export const pressBack = () => handlers[handlers.length - 1]();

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
