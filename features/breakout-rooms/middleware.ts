import { getCurrentConference } from '../base/conference/functions';
import { VirelConferenceEvents } from '../base/lib-virel-meet';
import { observe } from '../base/redux/functions';
import { moveToRoom } from './actions';

export const observers = [
    observe(
        state => state['features/base/conference'].conference,
        (conference, { dispatch, getState }) => {
            // Who is on the way out of a room already must not be moved from there once more.
            const unlessLeaving = (report: () => unknown) =>
                getCurrentConference(getState()) === conference && report();

            conference?.on(VirelConferenceEvents.BREAKOUT_ROOMS_UPDATED, ({ rooms, roomCounter }) =>
                unlessLeaving(() => dispatch({ type: 'UPDATE_BREAKOUT_ROOMS', roomCounter, rooms }))
            );
            conference?.on(VirelConferenceEvents.BREAKOUT_ROOMS_MOVE_TO_ROOM, room =>
                unlessLeaving(() => dispatch(moveToRoom(room)))
            );
        }
    )
];
