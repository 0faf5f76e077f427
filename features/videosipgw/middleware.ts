/*
 * Listens on each conference that is being joined for state changes of its SIP gateway sessions
 * and shows them as notices. describeState maps a session to a notification action or to
 * undefined, and the middleware dispatches only the former. The notices share their id with those
 * of the invitation, so a room has one at a time.
 */
import type { SipGatewaySessionState } from 'lib-virel-meet';

import { VirelConferenceEvents, VirelSIPVideoGWStatus } from '../base/lib-virel-meet';
import type { ActionOf, Middleware } from '../base/redux/types';
import { showErrorNotification, showNotification } from '../notifications/actions';
import { NOTIFICATION_TIMEOUT_TYPE } from '../notifications/constants';
import { getNotificationId } from './functions';
import { logger } from './logger';

const { LONG, SHORT } = NOTIFICATION_TIMEOUT_TYPE;

export const middleware: Middleware =
    ({ dispatch }) =>
    next =>
    action => {
        // The action goes on first, so the rest of the chain has handled it before the listener is
        // attached.
        const result = next(action);

        if (action.type === 'CONFERENCE_JOIN_IN_PROGRESS') {
            action.conference.on(VirelConferenceEvents.VIDEO_SIP_GW_SESSION_STATE_CHANGED, session => {
                const notice = describeState(session);

                if (notice) {
                    dispatch(notice);
                }
            });
        }

        return result;
    };

/** What becomes of a room that was called. */
function describeState({
    displayName,
    failureReason,
    newState
}: SipGatewaySessionState): ActionOf<'SHOW_NOTIFICATION'> | undefined {
    // Pending, failed and busy share this id: a failure takes the place of the pending notice.
    const uid = getNotificationId(displayName);

    switch (newState) {
        case VirelSIPVideoGWStatus.STATE_PENDING:
            return showNotification({ titleArguments: { displayName }, titleKey: 'videoSIPGW.pending', uid }, SHORT);
        case VirelSIPVideoGWStatus.STATE_FAILED:
            return showErrorNotification(
                {
                    descriptionKey: 'videoSIPGW.errorInviteFailed',
                    titleArguments: { displayName },
                    titleKey: 'videoSIPGW.errorInviteFailedTitle',
                    uid
                },
                LONG
            );
        case VirelSIPVideoGWStatus.STATE_OFF:
            // Being busy reaches us as the reason of an ended session, not as a state of its own.
            if (failureReason === VirelSIPVideoGWStatus.STATUS_BUSY) {
                return showErrorNotification(
                    { descriptionKey: 'videoSIPGW.busy', titleKey: 'videoSIPGW.busyTitle', uid },
                    LONG
                );
            }
            // Other reasons are only logged. A session that ends without one, or enters a state
            // not listed here, gives no notice.
            if (failureReason) {
                logger.error(`Unknown sip videogw error ${newState} ${failureReason}`);
            }
    }

    return undefined;
}
