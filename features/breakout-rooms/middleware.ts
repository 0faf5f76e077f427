import { VirelConferenceEvents } from '../base/lib-virel-meet';
import { observe } from '../base/redux/functions';
import type { Middleware } from '../base/redux/types';
import { moveToRoom } from './actions';
import { UPDATE_BREAKOUT_ROOMS } from './actionTypes';
import type { BreakoutRooms } from './types';

/** The rooms tell names as their occupants gave them; a name that was overwritten here wins. */
export const middleware: Middleware =
    ({ getState }) =>
    next =>
    action => {
        if (action.type === UPDATE_BREAKOUT_ROOMS && !action.updatedNames) {
            const { overwrittenNameList } = getState()['features/base/participants'];

            if (Object.keys(overwrittenNameList).length > 0) {
                return next({ ...action, rooms: renameOccupants(action.rooms, overwrittenNameList) });
            }
        }

        return next(action);
    };

const renameOccupants = (rooms: BreakoutRooms, names: Record<string, string>): BreakoutRooms =>
    Object.fromEntries(
        Object.entries(rooms).map(([key, room]) => {
            const participants = Object.entries(room.participants).map(([address, occupant]) => {
                const name = names[address.slice(address.indexOf('/') + 1)];

                return [address, name ? { ...occupant, displayName: name } : occupant];
            });

            return [key, { ...room, participants: Object.fromEntries(participants) }];
        })
    );

export const observers = [
    observe(
        state => state['features/base/conference'].conference,
        (conference, { dispatch }) => {
            conference?.on(VirelConferenceEvents.BREAKOUT_ROOMS_UPDATED, ({ rooms, roomCounter }) =>
                dispatch({ type: UPDATE_BREAKOUT_ROOMS, roomCounter, rooms })
            );
            conference?.on(VirelConferenceEvents.BREAKOUT_ROOMS_MOVE_TO_ROOM, room => dispatch(moveToRoom(room)));
        }
    )
];
