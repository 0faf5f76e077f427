import { observeCurrentConference } from '../base/conference/functions';
import type { Middleware } from '../base/redux/types';
import { closeChat, removeLobbyChatParticipant, setPrivateMessageRecipient } from './actions';

/** Whoever is let in no longer talks to the moderators alone. */
export const middleware: Middleware =
    ({ dispatch }) =>
    next =>
    action => {
        const result = next(action);

        if (action.type === 'CONFERENCE_JOINED') {
            dispatch(removeLobbyChatParticipant(true));
        }

        return result;
    };

/** A chat belongs to its meeting, and nobody there can be written to from the next one. */
export const observers = [
    observeCurrentConference((_, { dispatch, getState }) => {
        dispatch(getState()['features/chat'].isOpen ? closeChat() : setPrivateMessageRecipient());
    })
];
