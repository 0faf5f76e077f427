/*
 * Sends a mark for the present moment to the deployment's webhook proxy and tells the user whether
 * that worked. One function decides whether marking may be offered, the other does it. The second
 * checks for the address alone, so a running recording and the user's role are up to whoever
 * offers it.
 */
import { getCurrentConference, iAmVisitor, inMeeting } from '../base/conference/functions';
import { getLocalParticipant } from '../base/participants/functions';
import type { RootState, Thunk } from '../base/redux/types';
import { sendToService } from '../base/util/serviceClient';
import { extractFqnFromPath } from '../dynamic-branding/functions';
import { showErrorNotification, showNotification } from '../notifications/actions';
import { NOTIFICATION_TIMEOUT_TYPE } from '../notifications/constants';
import { HIGHLIGHT_NOTIFICATION_ID } from './constants';
import { isCloudRecordingRunning } from './functions';
import { logger } from './logger';

/** Everybody but a visitor may mark a moment of what is recorded to a file. */
export const mayHighlight = (state: RootState): boolean =>
    isCloudRecordingRunning(state) && Boolean(state['features/base/config'].webhookProxyUrl) && !iAmVisitor(state);

/** Marks the present moment for the meeting's summary. */
export function highlightMeetingMoment(): Thunk<Promise<void>> {
    return inMeeting(async (dispatch, getState) => {
        // Read once, before the request, so that the mark describes the meeting as it was when the
        // user asked.
        const state = getState();
        const { webhookProxyUrl } = state['features/base/config'];
        const local = getLocalParticipant(state);

        // Without an address it ends silently: nothing is sent and no notification appears.
        if (!webhookProxyUrl) {
            return;
        }
        try {
            // An answer such as 500 has to reject here, or the success below would be shown for
            // it.
            await sendToService(`${webhookProxyUrl}/v2/highlights`, {
                body: {
                    meetingFqn: extractFqnFromPath(state),
                    sessionId: getCurrentConference(state)?.getMeetingUniqueId(),
                    submitted: Date.now(),
                    participantId: local?.jwtId,
                    participantName: local?.name,
                    participantJid: state['features/base/connection'].connection?.getJid()
                },
                jwt: state['features/base/jwt'].jwt
            });
            dispatch(
                showNotification(
                    {
                        descriptionKey: 'recording.highlightMomentSucessDescription',
                        titleKey: 'recording.highlightMomentSuccess',
                        uid: HIGHLIGHT_NOTIFICATION_ID
                    },
                    NOTIFICATION_TIMEOUT_TYPE.SHORT
                )
            );
        } catch (error) {
            // The failure is logged and shown but not thrown on, so whoever waits for the promise
            // can't tell it from a success.
            logger.error('Could not send request', error);
            dispatch(
                showErrorNotification({ titleKey: 'recording.highlightMomentError', uid: HIGHLIGHT_NOTIFICATION_ID })
            );
        }
    });
}
