import { getCurrentConference, observeCurrentConference } from '../base/conference/functions';
import type { Middleware } from '../base/redux/types';
import { closeChat, setPrivateMessageRecipient } from './actions';

export const middleware: Middleware =
    ({ getState }) =>
    next =>
    action => {
        if (action.type === 'SEND_MESSAGE') {
            const conference = getCurrentConference(getState());
            const recipient = getState()['features/chat'].privateMessageRecipient;

            if (recipient) {
                conference?.sendPrivateTextMessage(recipient.id, action.message);
            } else {
                conference?.sendTextMessage(action.message);
            }
        }

        return next(action);
    };

/** A chat belongs to its meeting, and nobody there can be written to from the next one. */
export const observers = [
    observeCurrentConference((_, { dispatch, getState }) => {
        dispatch(getState()['features/chat'].isOpen ? closeChat() : setPrivateMessageRecipient());
    })
];
