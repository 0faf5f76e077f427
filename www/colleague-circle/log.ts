/** What the page did, for the host's log: its requests when it closes, and errors at once. */
import { callHost } from '../foundation/bridge/call';

type Entry = { type: 'Request'; request: object } | { type: 'Complete'; status: string };

const entries: Entry[] = [];

export const note = (entry: Entry) => void entries.push(entry);

const write = (message: object) =>
    callHost('Quorvane_Log', 'writeLog', { tag: 'colleague-circle2.0', msg: JSON.stringify(message) }).catch(
        () => undefined
    );

export const sendMessageToMobile = () => write(entries);

export const bindErrorEvent = () =>
    window.addEventListener('error', ({ message, filename, lineno }) => {
        // By this the browser only says that it tells a change of size in the next frame.
        if (message.indexOf('ResizeObserver loop') < 0) {
            write({ msg: `Error: ${message}`, url: `Url: ${filename}`, l: `Line: ${lineno}` });
        }
    });
