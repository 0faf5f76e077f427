/*
 * Joins commands and events to the action chain where the host has the module, and otherwise hands
 * actions straight to `next`. Before an action passes, it settles the debounced calls that must
 * not outlive a meeting or the client.
 */
import type { Middleware } from '../../base/redux/types';
import { hearCommands } from './commands';
import { reportEvents, reportScreenShares, screenShareObserver } from './events';
import { isExternalAPIAvailable, sendReadyToClose } from './functions';
import { ongoingMeetingObserver } from './ongoingMeeting';

export { callbacksMiddleware } from './callbacks';

export const middleware: Middleware = store => next => {
    const pass = isExternalAPIAvailable() ? hearCommands(store)(reportEvents(store)(next)) : next;

    return action => {
        if (action.type === 'APP_WILL_UNMOUNT') {
            reportScreenShares.cancel();
        }
        if (action.type === 'READY_TO_CLOSE') {
            // Share changes still waiting reach the host before it hears that it may close.
            reportScreenShares.flush();
        }
        // What is left of the last meeting's end would close the next one.
        if (action.type === 'APP_WILL_UNMOUNT' || (action.type === 'CONFIG_WILL_LOAD' && action.room)) {
            sendReadyToClose.cancel();
        }

        return pass(action);
    };
};

export const observers = [ongoingMeetingObserver, screenShareObserver];
