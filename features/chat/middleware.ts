import { observeCurrentConference } from '../base/conference/functions';
import type { Middleware } from '../base/redux/types';
import { setChatVisible } from './actions';
import { hearChat } from './receive';

export const middleware: Middleware = store => next => action => {
    if (action.type === 'CONFERENCE_JOINED' && !store.getState()['features/base/config'].iAmRecorder) {
        hearChat(action.conference, store);
    }

    return next(action);
};

export const observers = [
    observeCurrentConference((conference, { dispatch }) => {
        // What was said in a meeting isn't for the next one.
        dispatch({ type: 'CLEAR_MESSAGES' });
        if (!conference) {
            dispatch(setChatVisible(false));
        }
    })
];
