/*
 * Reacts to failures and lost lines. Failures of the conference, the connection or the
 * configuration are handed to `follow` after they have been stored, and may start the reload
 * countdown, which is then stopped or cut short from here. The observers watch the state instead:
 * one shows and hides the notice about an interruption, the others end the wait once the network
 * or the user is back.
 */
import { getConferenceState, getRoomName } from '../base/conference/functions';
import { isDialogOpen } from '../base/dialog/functions';
import { observe } from '../base/redux/functions';
import type { Middleware, RootState } from '../base/redux/types';
import { hideNotification, showWarningNotification } from '../notifications/actions';
import { NOTIFICATION_TIMEOUT_TYPE } from '../notifications/constants';
import { cutCountdownShort, follow, stopCountdown } from './actions';

const INTERRUPTED_NOTIFICATION_ID = 'INTERRUPTED_NOTIFICATION';

export const middleware: Middleware =
    ({ dispatch, getState }) =>
    next =>
    action => {
        // Read before the action is stored, since afterwards a dialog just hidden can no longer be
        // told from one that was never open.
        const isCountdownShown = isDialogOpen(getState(), 'PageReloadDialog');
        const result = next(action);

        switch (action.type) {
            case 'APP_WILL_UNMOUNT':
            case 'CONFIG_WILL_LOAD':
                stopCountdown();
                break;
            case 'CONFERENCE_FAILED':
            case 'CONNECTION_FAILED':
            case 'KICKED_OUT':
                // Whoever has hung up meanwhile hears no more of it.
                if (getRoomName(getState())) {
                    dispatch(follow(action.outcome));
                }
                break;
            case 'HIDE_DIALOG':
                // Hiding some other dialog leaves the countdown running; it stops just when the
                // countdown's own dialog has gone with this action.
                if (isCountdownShown && !isDialogOpen(getState(), 'PageReloadDialog')) {
                    stopCountdown();
                }
                break;
            case 'LOAD_CONFIG_ERROR':
                // Compared after storing: an error that the state did not take over starts no
                // countdown.
                if (getState()['features/base/config'].error === action.error) {
                    dispatch(follow({ next: 'countdown' }));
                }
                break;
        }

        return result;
    };

const isOnline = (state: RootState) => state['features/base/net-info'].isOnline;
const isInFront = (state: RootState) => state['features/background'].appState === 'active';

/** A line that is back at once is nobody's concern. */
const NOTICE_DELAY = 1000;

export const observers = [
    observe(
        state => getConferenceState(state).isInterrupted,
        (isInterrupted, { dispatch, getState }) => {
            if (!isInterrupted) {
                // Has no effect if the line came back before the notice was shown.
                dispatch(hideNotification(INTERRUPTED_NOTIFICATION_ID));

                return;
            }
            setTimeout(() => {
                // Asked again after the delay: a line lost for 400 ms shows nothing, one still
                // down after 1000 ms does. The fixed uid keeps repeated interruptions to a single
                // notice.
                if (getConferenceState(getState()).isInterrupted) {
                    dispatch(
                        showWarningNotification(
                            {
                                descriptionKey: 'dialog.connecting',
                                titleKey: 'dialog.conferenceDisconnectTitle',
                                uid: INTERRUPTED_NOTIFICATION_ID
                            },
                            NOTIFICATION_TIMEOUT_TYPE.STICKY
                        )
                    );
                }
            }, NOTICE_DELAY);
        }
    ),
    ...[isOnline, isInFront].map(selector =>
        observe(selector, (isBack, { dispatch, getState }) => {
            // Coming to the front while offline changes nothing, as a reload would need the
            // network. Going online is enough by itself, even in the background.
            if (isBack && isOnline(getState())) {
                // Does nothing unless a countdown is running, so it may be dispatched on any
                // return.
                dispatch(cutCountdownShort());
            }
        })
    )
];
