/*
 * Starts a SIP gateway session for each given room and hands back those whose session was started.
 * A session that can't be created becomes a notification or a log entry, and the loop stops there.
 * What happens to a started session arrives later as a conference event, which the middleware
 * turns into notices under the same id, so a room's name links the two.
 */
import type { VirelConference } from 'lib-virel-meet';

import { VirelSIPVideoGWStatus } from '../base/lib-virel-meet';
import type { Thunk } from '../base/redux/types';
import { showErrorNotification, showWarningNotification } from '../notifications/actions';
import { NOTIFICATION_TIMEOUT_TYPE } from '../notifications/constants';
import { getNotificationId } from './functions';
import { logger } from './logger';
import type { VideoRoom } from './types';

const { LONG } = NOTIFICATION_TIMEOUT_TYPE;

/**
 * Calls room systems into the meeting, one after the other; the first that can't be called ends it. Gives back those that
 * were called.
 */
export function inviteVideoRooms<Room extends VideoRoom>(conference: VirelConference, rooms: Room[]): Thunk<Room[]> {
    return dispatch => {
        const called: Room[] = [];

        for (const room of rooms) {
            const { id, name } = room;

            // A room that lacks either is only logged and skipped; the rooms after it are still
            // tried. The name is needed here too, as the notification id is built from it.
            if (!id || !name) {
                logger.error(`No display name or sip number for ${JSON.stringify(room)}`);
                continue;
            }
            const session = conference.createVideoSIPGWSession(id, name);

            // Failure comes back as an Error value and isn't thrown, so this check has to precede
            // start().
            if (!(session instanceof Error)) {
                session.start();
                called.push(room);
                continue;
            }
            switch (session.message) {
                case VirelSIPVideoGWStatus.ERROR_NO_CONNECTION:
                    dispatch(
                        showErrorNotification(
                            {
                                descriptionKey: 'videoSIPGW.errorInvite',
                                titleKey: 'videoSIPGW.errorInviteTitle',
                                uid: getNotificationId(name)
                            },
                            LONG
                        )
                    );
                    break;
                case VirelSIPVideoGWStatus.ERROR_SESSION_EXISTS:
                    dispatch(
                        showWarningNotification(
                            {
                                titleArguments: { displayName: name },
                                titleKey: 'videoSIPGW.errorAlreadyInvited',
                                uid: getNotificationId(name)
                            },
                            LONG
                        )
                    );
                    break;
                default:
                    logger.error('Unknown error trying to create sip videogw session', session);
            }
            // This leaves the loop, while the breaks above leave only the switch. With rooms A, B,
            // C where B is already in the meeting, the result is [A] and C is never tried.
            break;
        }

        return called;
    };
}
