/** The phone around this screen. Opened alone, the screen has the browser's own dialogs instead. */
import { isFromPeer, PEER } from '../peers';
import type { FromMeeting, ToMeeting } from './messages';

/**
 * A window that is not in a frame is its own parent; around is then undefined, and tellPhone drops
 * its messages silently.
 */
const around = window.parent === window ? undefined : window.parent;
const waiting = new Map<number, (value: any) => void>();
let lastId = 0;

type Question = Omit<Extract<FromMeeting, { type: 'ask' }>, 'id'> | Omit<Extract<FromMeeting, { type: 'share' }>, 'id'>;

export const tellPhone = (message: FromMeeting) => around?.postMessage(message, PEER);

export const report = (name: string, data: unknown = {}) => tellPhone({ type: 'event', name, data });

/**
 * Calls otherwise only when there is no phone. With one, the promise has no time limit and stays
 * pending until an answer with its id arrives.
 */
export function askPhone<Answer>(question: Question, otherwise: () => Answer) {
    if (!around) {
        return Promise.resolve(otherwise());
    }

    return new Promise<Answer>(resolve => {
        waiting.set(++lastId, resolve);
        tellPhone({ ...question, id: lastId } as FromMeeting);
    });
}

export function hearPhone(hear: (message: Exclude<ToMeeting, { type: 'answer' }>) => void) {
    addEventListener('message', event => {
        const message = event.data as ToMeeting;

        // Both the sending window and its origin must match, so messages from other frames are
        // ignored. Alone, around is undefined, which no event.source equals.
        if (event.source !== around || !isFromPeer(event)) {
            return;
        }
        if (message.type === 'answer') {
            // An unknown id is skipped, and the entry is deleted after use, so each question is
            // settled once.
            waiting.get(message.id)?.(message.value);
            waiting.delete(message.id);
        } else {
            hear(message);
        }
    });
}
