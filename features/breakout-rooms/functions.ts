import { getCurrentConference } from '../base/conference/functions';
import type { RootState } from '../base/redux/types';
import type { BreakoutRoom, BreakoutRooms } from './types';

export const getBreakoutRooms = (state: RootState): BreakoutRooms => state['features/breakout-rooms'].rooms;

export const getMainRoom = (state: RootState): BreakoutRoom | undefined =>
    Object.values(getBreakoutRooms(state)).find(room => room.isMainRoom);

/** The key of the current room in the list of rooms. */
export const getCurrentRoomId = (state: RootState): string | undefined => getCurrentConference(state)?.getName();

export const isInBreakoutRoom = (state: RootState): boolean =>
    Boolean(getCurrentConference(state)?.getBreakoutRooms()?.isBreakoutRoom());

/** Occupants go by their full address, of which the end is their id. */
export const getOccupantId = (address: string): string => address.slice(address.indexOf('/') + 1);

/** The same rooms, with another name for each occupant for whom there is one. */
export const renameOccupants = (rooms: BreakoutRooms, nameOf: (id: string) => string | undefined): BreakoutRooms =>
    Object.fromEntries(
        Object.entries(rooms).map(([key, room]) => {
            const participants = Object.entries(room.participants).map(([address, occupant]) => [
                address,
                { ...occupant, displayName: nameOf(getOccupantId(address)) ?? occupant.displayName }
            ]);

            return [key, { ...room, participants: Object.fromEntries(participants) }];
        })
    );
