import { assign, set } from '../base/redux/functions';
import type { Reducer } from '../base/redux/types';
import type { ChatState } from './types';

const INITIAL_STATE: ChatState = { isOpen: false };

export const reducer: Reducer<ChatState> = (state = INITIAL_STATE, action) => {
    switch (action.type) {
        case 'OPEN_CHAT':
            return { ...state, isOpen: true, privateMessageRecipient: action.participant };
        case 'CLOSE_CHAT':
            return assign(state, { isOpen: false, privateMessageRecipient: undefined });
        case 'SET_PRIVATE_MESSAGE_RECIPIENT':
            return set(state, 'privateMessageRecipient', action.participant);
        default:
            return state;
    }
};
