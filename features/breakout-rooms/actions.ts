import { conferenceWillLeave, leaveOnce } from '../base/conference/actions';
import { CONFERENCE_LEAVE_REASONS } from '../base/conference/constants';
import { getCurrentConference } from '../base/conference/functions';
import { createConference } from '../base/conference/join';
import { isAtLocation } from '../base/connection/functions';
import { setVideoMuted } from '../base/media/actions';
import { isVideoMuted, isVideoMutedByUser } from '../base/media/functions';
import type { Thunk } from '../base/redux/types';
import { createDesiredLocalTracks } from '../base/tracks/actions';
import { clearNotifications, showNotification } from '../notifications/actions';
import { NOTIFICATION_TIMEOUT_TYPE } from '../notifications/constants';
import { getBreakoutRooms, getMainRoom } from './functions';
import { logger } from './logger';

/** Takes the local user to another room, given by identifier or address, or to the main one. */
export function moveToRoom(target?: string): Thunk<Promise<void>> {
    return async (dispatch, getState) => {
        const mainRoom = getMainRoom(getState());
        const [key] = (target ?? mainRoom?.id ?? '').split('@');
        const room = getBreakoutRooms(getState())[key];

        if (!room) {
            logger.warn(`Unknown room: ${key}`);

            return;
        }
        const isMain = key === mainRoom?.id;
        const domain = room.jid.slice(room.jid.indexOf('@') + 1);
        const conference = getCurrentConference(getState());
        // A shared screen, for one, ends with the conference, and the camera must not open for that.
        const isCameraResting = isVideoMuted(getState()) && !isVideoMutedByUser(getState());
        const { locationURL } = getState()['features/base/connection'];

        dispatch({ type: '_RESET_BREAKOUT_ROOMS' });
        dispatch(conferenceWillLeave(conference));
        if (conference) {
            await dispatch(leaveOnce(conference, CONFERENCE_LEAVE_REASONS.SWITCH_ROOM));
        }
        if (!isAtLocation(getState(), locationURL)) {
            // The user hung up meanwhile, or opened a meeting.
            return;
        }
        dispatch(clearNotifications());
        // Breakout rooms live on a domain of their own.
        dispatch(createConference(isMain ? key : { domain, toString: () => key }));
        dispatch(setVideoMuted(isCameraResting || isVideoMuted(getState())));
        dispatch(createDesiredLocalTracks());
        dispatch(
            showNotification(
                {
                    concatText: true,
                    descriptionArguments: { name: room.name },
                    descriptionKey: `breakoutRooms.notifications.${isMain ? 'joinedMainRoom' : 'joined'}`,
                    maxLines: 2,
                    titleKey: 'breakoutRooms.notifications.joinedTitle'
                },
                NOTIFICATION_TIMEOUT_TYPE.MEDIUM
            )
        );
    };
}
