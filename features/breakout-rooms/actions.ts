import isEmpty from 'lodash-es/isEmpty';
import shuffle from 'lodash-es/shuffle';

import { createBreakoutRoomsEvent } from '../analytics/events';
import { sendAnalytics } from '../analytics/functions';
import { conferenceWillLeave, leaveOnce } from '../base/conference/actions';
import { CONFERENCE_LEAVE_REASONS } from '../base/conference/constants';
import { getCurrentConference } from '../base/conference/functions';
import { createConference } from '../base/conference/join';
import { isAtLocation } from '../base/connection/functions';
import { i18nInstance } from '../base/i18n/i18next';
import { setVideoMuted } from '../base/media/actions';
import { isVideoMutedByUser } from '../base/media/functions';
import { getRemoteParticipants } from '../base/participants/functions';
import type { RootState, Thunk } from '../base/redux/types';
import { createDesiredLocalTracks } from '../base/tracks/actions';
import { returnToMeeting } from '../conference/actions';
import { clearNotifications, showNotification } from '../notifications/actions';
import { NOTIFICATION_TIMEOUT_TYPE } from '../notifications/constants';
import { findOccupantAddress, getBreakoutRooms, getCurrentRoomId, getMainRoom, spread } from './functions';
import { logger } from './logger';

const getHandler = (state: RootState) => getCurrentConference(state)?.getBreakoutRooms();

/** Without a name the room is numbered, by the count that all moderators share. */
export function createBreakoutRoom(name?: string): Thunk {
    return (dispatch, getState) => {
        const { roomCounter } = getState()['features/breakout-rooms'];
        const index = roomCounter + 1;

        sendAnalytics(createBreakoutRoomsEvent('create'));
        if (!name) {
            dispatch({ type: '_UPDATE_ROOM_COUNTER', roomCounter: index });
        }
        getHandler(getState())?.createBreakoutRoom(name || i18nInstance.t('breakoutRooms.defaultName', { index }));
    };
}

export function renameBreakoutRoom(jid: string, name = ''): Thunk {
    return (_, getState) => {
        if (name.trim()) {
            sendAnalytics(createBreakoutRoomsEvent('rename'));
            getHandler(getState())?.renameBreakoutRoom(jid, name.trim());
        }
    };
}

/** Sends everybody in the room back to the main one. */
export function closeBreakoutRoom(id: string): Thunk {
    return (dispatch, getState) => {
        const mainRoom = getMainRoom(getState());

        sendAnalytics(createBreakoutRoomsEvent('close'));
        if (mainRoom) {
            for (const { jid } of Object.values(getBreakoutRooms(getState())[id]?.participants ?? {})) {
                dispatch(sendParticipantToRoom(jid, mainRoom.id));
            }
        }
    };
}

/** Whoever is in the room goes back to the main one first. */
export function removeBreakoutRoom(jid: string): Thunk {
    return (dispatch, getState) => {
        const room = Object.values(getBreakoutRooms(getState())).find(each => each.jid === jid);

        sendAnalytics(createBreakoutRoomsEvent('remove'));
        if (!room) {
            logger.error('The room to remove was not found.');

            return;
        }
        if (!isEmpty(room.participants)) {
            dispatch(closeBreakoutRoom(room.id));
        }
        getHandler(getState())?.removeBreakoutRoom(jid);
    };
}

/** The participant is given by id, or by one of the addresses that the list of rooms holds. */
export function sendParticipantToRoom(participant: string, roomId: string): Thunk {
    return (_, getState) => {
        const rooms = getBreakoutRooms(getState());
        const room = rooms[roomId];
        const address = findOccupantAddress(rooms, participant);

        if (!room) {
            logger.warn(`Invalid room: ${roomId}`);
        } else if (!address) {
            logger.warn(`Could not find participant ${participant}`);
        } else {
            getHandler(getState())?.sendParticipantToRoom(address, room.jid);
        }
    };
}

/** Spreads everybody else in this room over the breakout rooms. */
export function autoAssignToBreakoutRooms(): Thunk {
    return (dispatch, getState) => {
        const rooms = Object.values(getBreakoutRooms(getState())).filter(({ isMainRoom }) => !isMainRoom);
        const people = [...getRemoteParticipants(getState()).values()].filter(
            ({ fakeParticipant }) => !fakeParticipant
        );

        if (rooms.length === 0) {
            return;
        }
        sendAnalytics(createBreakoutRoomsEvent('auto.assign'));
        for (const [index, group] of spread(shuffle(people), rooms.length).entries()) {
            for (const { id } of group) {
                dispatch(sendParticipantToRoom(id, rooms[index].id));
            }
        }
    };
}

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
        if (key === getCurrentRoomId(getState())) {
            // The user went there before a moderator's wish arrived.
            return;
        }
        const isMain = key === mainRoom?.id;
        const domain = room.jid.slice(room.jid.indexOf('@') + 1);
        const conference = getCurrentConference(getState());
        const { connection, locationURL } = getState()['features/base/connection'];

        dispatch(returnToMeeting());
        dispatch({ type: '_RESET_BREAKOUT_ROOMS' });
        dispatch(conferenceWillLeave(conference));
        if (conference) {
            await dispatch(leaveOnce(conference, CONFERENCE_LEAVE_REASONS.SWITCH_ROOM));
        }
        if (
            !isAtLocation(getState(), locationURL) ||
            getState()['features/base/connection'].connection !== connection
        ) {
            // The user hung up meanwhile, or opened a meeting, or the line was given up.
            return;
        }
        dispatch(clearNotifications());
        // Breakout rooms live on a domain of their own.
        dispatch(createConference(isMain ? key : { domain, toString: () => key }));
        // What the user wants stays, and so does what else keeps the camera off; the host hears of it anew.
        dispatch(setVideoMuted(isVideoMutedByUser(getState())));
        dispatch(createDesiredLocalTracks());
        dispatch(
            showNotification(
                {
                    descriptionArguments: { name: room.name },
                    descriptionKey: `breakoutRooms.notifications.${isMain ? 'joinedMainRoom' : 'joined'}`,
                    titleKey: 'breakoutRooms.notifications.joinedTitle'
                },
                NOTIFICATION_TIMEOUT_TYPE.MEDIUM
            )
        );
    };
}
