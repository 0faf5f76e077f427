import { VirelConferenceEvents } from '../base/lib-virel-meet';
import { observe } from '../base/redux/functions';
import { moveToRoom } from './actions';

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
