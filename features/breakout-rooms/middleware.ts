import { VirelConferenceEvents } from '../base/lib-virel-meet';
import { getOverwrittenName } from '../base/participants/functions';
import { observe } from '../base/redux/functions';
import type { Middleware } from '../base/redux/types';
import { moveToRoom } from './actions';
import { renameOccupants } from './functions';

/** The rooms tell names as their occupants gave them; a name that was overwritten here wins. */
export const middleware: Middleware =
    ({ getState }) =>
    next =>
    action => {
        if (action.type === 'UPDATE_BREAKOUT_ROOMS' && !action.updatedNames) {
            return next({ ...action, rooms: renameOccupants(action.rooms, id => getOverwrittenName(getState(), id)) });
        }

        return next(action);
    };

export const observers = [
    observe(
        state => state['features/base/conference'].conference,
        (conference, { dispatch }) => {
            conference?.on(VirelConferenceEvents.BREAKOUT_ROOMS_UPDATED, ({ rooms, roomCounter }) =>
                dispatch({ type: 'UPDATE_BREAKOUT_ROOMS', roomCounter, rooms })
            );
            conference?.on(VirelConferenceEvents.BREAKOUT_ROOMS_MOVE_TO_ROOM, room => dispatch(moveToRoom(room)));
        }
    )
];
