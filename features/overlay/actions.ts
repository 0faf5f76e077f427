import type { Outcome } from '../base/conference/outcome';
import { disconnect } from '../base/connection/actions';
import { openDialog } from '../base/dialog/actions';
import type { Thunk } from '../base/redux/types';
import { randomInt } from '../base/util/helpers';
import { appNavigate, reloadNow } from '../meeting-entry/actions';
import { logger } from './logger';

/** Does what a failure leaves to the client itself: what else follows is somebody's part of the way into the meeting. */
export function follow({ next, text = '' }: Outcome): Thunk {
    return dispatch => {
        const leave = () => void dispatch(appNavigate());

        switch (next) {
            case 'countdown':
                dispatch(countDown());
                break;
            case 'farewell':
                // Or a line that is lost meanwhile would bring the user back.
                dispatch(disconnect());
                dispatch(openDialog('MessageDialog', { contentKey: text, onSubmit: leave }));
                break;
            case 'leave':
                dispatch(appNavigate());
                break;
            case 'offerReturn':
                dispatch(disconnect());
                dispatch(
                    openDialog('ConfirmationDialog', {
                        cancelLabel: 'dialog.Cancel',
                        confirmLabel: 'dialog.rejoinNow',
                        descriptionKey: text,
                        onCancel: leave,
                        onSubmit: () => dispatch(reloadNow()),
                        title: 'connection.CONNFAIL'
                    })
                );
                break;
            case 'reload':
                if (!dispatch(reloadNow())) {
                    // Whoever has to log in first takes their time.
                    dispatch(follow({ next: 'offerReturn', text: 'dialog.conferenceDisconnectTitle' }));
                }
                break;
        }
    };
}

let countdown: ReturnType<typeof setTimeout> | undefined;

/** The user has decided otherwise, or the client ends. */
export function stopCountdown() {
    clearTimeout(countdown);
    countdown = undefined;
}

/**
 * Opens the meeting again after a while, unless the user does so before or gives up. The dialog only shows it: a small
 * window draws none, and another one may take its place.
 */
function countDown(): Thunk {
    return dispatch => {
        if (countdown) {
            return;
        }
        // Chosen at random, or everybody would come back at the same moment.
        const seconds = randomInt(10, 30);

        dispatch(openDialog('PageReloadDialog', { reloadAt: Date.now() + seconds * 1000 }));
        logger.info(`The conference will be reloaded after ${seconds} seconds.`);
        countdown = setTimeout(() => {
            stopCountdown();
            dispatch(follow({ next: 'reload' }));
        }, seconds * 1000);
    };
}

/** The network or the user is back: there is no more to wait for. */
export function cutCountdownShort(): Thunk {
    return dispatch => {
        if (countdown) {
            stopCountdown();
            dispatch(follow({ next: 'reload' }));
        }
    };
}
