import type { Middleware } from '../base/redux/types';
import { statsEmitter } from './statsEmitter';

export const middleware: Middleware = () => next => action => {
    if (action.type === 'CONFERENCE_JOINED') {
        statsEmitter.startListeningForStats(action.conference);
    }

    return next(action);
};
