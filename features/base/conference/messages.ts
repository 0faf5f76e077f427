import type { ReceivedCommand, VirelConference } from 'lib-virel-meet';

import { VirelConferenceEvents } from '../lib-virel-meet';
import type { Observer, Store } from '../redux/types';
import { getCurrentConference, observeCurrentConference } from './functions';
import { logger } from './logger';

/** What a participant sent as JSON. Nothing in it has been checked. */
export type Payload = Record<string, unknown>;

/** Makes a typed message of what came, or nothing of what is malformed: that is dropped with a warning. */
type Read<From, Message> = (received: From) => Message | undefined;

/** `from` is the sender's id as the room knows it, whatever the message claims; empty for the room itself. */
type Hear<Message> = (message: Message, from: string, store: Store) => void;

/**
 * Hears a command of that name: one that a participant sends, the user included. Its attributes are texts. This and
 * `hearMessage` give observers.
 */
export const hearCommand = <Message>(
    name: string,
    read: Read<ReceivedCommand, Message>,
    hear: Hear<Message>
): Observer =>
    onEachConference((conference, receive) => conference.addCommandListener(name, receive(name, read, hear)));

/** Hears JSON messages of one kind: those whose `type`, or else `name`, is that. The user's own come too. */
export const hearMessage = <Message>(kind: string, read: Read<Payload, Message>, hear: Hear<Message>): Observer =>
    onEachConference((conference, receive) => {
        const handle = receive(kind, read, hear);
        const pass = (data: unknown, from: string) => {
            if (isRecord(data) && (data.type ?? data.name) === kind) {
                handle(data, from);
            }
        };

        conference.on(VirelConferenceEvents.ENDPOINT_MESSAGE_RECEIVED, (user, data) => pass(data, user.getId()));
        conference.on(VirelConferenceEvents.NON_PARTICIPANT_MESSAGE_RECEIVED, (id, data) => pass(data, id));
    });

const isRecord = (data: unknown): data is Payload => typeof data === 'object' && data !== null && !Array.isArray(data);

type Receive = <From, Message>(
    kind: string,
    read: Read<From, Message>,
    hear: Hear<Message>
) => (received: From, from: string) => void;

/** Before a conference is joined, so that nothing is missed. One may be joined several times, after a refusal. */
function onEachConference(listen: (conference: VirelConference, receive: Receive) => void): Observer {
    const heard = new WeakSet<VirelConference>();

    return observeCurrentConference((conference, store) => {
        if (!conference || heard.has(conference)) {
            return;
        }
        heard.add(conference);
        listen(conference, (kind, read, hear) => (received, from) => {
            // What a meeting still has to say after its end is of no interest to the next one.
            if (getCurrentConference(store.getState()) !== conference) {
                return;
            }
            const message = read(received);

            if (message === undefined) {
                logger.warn(`Dropped a malformed "${kind}" from ${from || 'the room'}`);
            } else {
                hear(message, from, store);
            }
        });
    });
}
