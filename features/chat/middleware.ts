import { observeCurrentConference } from '../base/conference/functions';
import { closeChat, setPrivateMessageRecipient } from './actions';

/** A chat belongs to its meeting, and nobody there can be written to from the next one. */
export const observers = [
    observeCurrentConference((_, { dispatch, getState }) => {
        dispatch(getState()['features/chat'].isOpen ? closeChat() : setPrivateMessageRecipient());
    })
];
