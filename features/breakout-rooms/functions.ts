import chunk from 'lodash-es/chunk';
import mapValues from 'lodash-es/mapValues';

import { getCurrentConference } from '../base/conference/functions';
import { getFeatureFlag } from '../base/flags/functions';
import {
    getNormalizedDisplayName,
    getOccupantId,
    getParticipantCount,
    isLocalParticipantModerator
} from '../base/participants/functions';
import { derive } from '../base/redux/functions';
import type { RootState } from '../base/redux/types';
import { BREAKOUT_ROOMS_RENAME_FEATURE } from './constants';
import type { BreakoutRoom, BreakoutRooms } from './types';

/** As the deployment tells them, with each occupant's name as one plain line. */
export const getBreakoutRooms = derive(state => [state['features/breakout-rooms'].rooms], normalizeNames);

export const getMainRoom = (state: RootState): BreakoutRoom | undefined =>
    Object.values(getBreakoutRooms(state)).find(room => room.isMainRoom);

/** The key of the current room in the list of rooms. */
export const getCurrentRoomId = (state: RootState): string | undefined => getCurrentConference(state)?.getName();

/** Nothing while the meeting has only one room. */
export const getCurrentRoom = (state: RootState): BreakoutRoom | undefined =>
    getBreakoutRooms(state)[getCurrentRoomId(state) ?? ''];

export const isInBreakoutRoom = (state: RootState): boolean =>
    Boolean(getCurrentConference(state)?.getBreakoutRooms()?.isBreakoutRoom());

/** The address by which the deployment moves somebody who is known by id, or by one of two addresses. */
export function findOccupantAddress(rooms: BreakoutRooms, participant: string): string | undefined {
    for (const { participants = {} } of Object.values(rooms)) {
        for (const [address, { jid }] of Object.entries(participants)) {
            if (address === participant || jid === participant || getOccupantId(address) === participant) {
                return jid;
            }
        }
    }
}

/** Cuts a list into at most so many parts of the same length; only the last may be shorter. */
export const spread = <T>(list: T[], parts: number): T[][] => chunk(list, Math.ceil(list.length / parts));

/** The deployment offers breakout rooms. */
export const areBreakoutRoomsSupported = (state: RootState): boolean =>
    Boolean(state['features/base/conference'].conference?.getBreakoutRooms()?.isSupported());

/** The host wants them too. */
export const isBreakoutRoomsScreenOffered = (state: RootState): boolean =>
    areBreakoutRoomsSupported(state) && getFeatureFlag(state, 'breakout-rooms.enabled', true);

export const isAddBreakoutRoomButtonVisible = (state: RootState): boolean =>
    isLocalParticipantModerator(state) &&
    areBreakoutRoomsSupported(state) &&
    !state['features/base/config'].breakoutRooms?.hideAddRoomButton;

export const isAutoAssignParticipantsVisible = (state: RootState): boolean =>
    !isInBreakoutRoom(state) &&
    isLocalParticipantModerator(state) &&
    getParticipantCount(state) > 2 &&
    Object.keys(getBreakoutRooms(state)).length > 1 &&
    !state['features/base/config'].breakoutRooms?.hideAutoAssignButton;

function normalizeNames(rooms: BreakoutRooms): BreakoutRooms {
    return mapValues(rooms, room => ({
        ...room,
        participants: mapValues(room.participants, occupant => ({
            ...occupant,
            displayName: getNormalizedDisplayName(occupant.displayName)
        }))
    }));
}

export const isBreakoutRoomRenameAllowed = (state: RootState): boolean =>
    isLocalParticipantModerator(state) &&
    Boolean(getCurrentConference(state)?.getBreakoutRooms()?.isFeatureSupported(BREAKOUT_ROOMS_RENAME_FEATURE));
