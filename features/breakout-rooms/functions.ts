import mapValues from 'lodash-es/mapValues';

import { getCurrentConference } from '../base/conference/functions';
import { getOccupantId, lookUp } from '../base/participants/functions';
import { derive } from '../base/redux/functions';
import type { RootState } from '../base/redux/types';
import type { BreakoutRoom, BreakoutRooms } from './types';

/** As the deployment tells them; an occupant's name that was overwritten here wins. */
export const getBreakoutRooms = derive(
    state => [state['features/breakout-rooms'].rooms, state['features/base/participants'].overwrittenNameList],
    renameOccupants
);

export const getMainRoom = (state: RootState): BreakoutRoom | undefined =>
    Object.values(getBreakoutRooms(state)).find(room => room.isMainRoom);

/** The key of the current room in the list of rooms. */
export const getCurrentRoomId = (state: RootState): string | undefined => getCurrentConference(state)?.getName();

export const isInBreakoutRoom = (state: RootState): boolean =>
    Boolean(getCurrentConference(state)?.getBreakoutRooms()?.isBreakoutRoom());

function renameOccupants(rooms: BreakoutRooms, names: Record<string, string>): BreakoutRooms {
    return mapValues(rooms, room => ({
        ...room,
        participants: mapValues(room.participants, (occupant, address) => ({
            ...occupant,
            displayName: lookUp(names, getOccupantId(address)) ?? occupant.displayName
        }))
    }));
}
