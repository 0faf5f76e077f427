/*
 * Limits how long a GIF stays on a participant's tile and hands the SDK key to the picker. The
 * middleware restarts the participant's timer with each added GIF and passes the action on without
 * waiting; when the time is up it dispatches the removal.
 */
import { observe } from '../base/redux/functions';
import type { Middleware } from '../base/redux/types';
import { removeGif } from './actions';
import { setUpPicker } from './components/GifPicker';
import { getGifConfig, isGifEnabled } from './functions';

const DEFAULT_TILE_TIME = 5000;

/** Takes a picture off its tile after a while; a newer one of the same person stays its full time. */
export const middleware: Middleware = ({ dispatch, getState }) => {
    const timers = new Map<string, ReturnType<typeof setTimeout>>();

    return next => action => {
        if (action.type === 'ADD_GIF_FOR_PARTICIPANT') {
            const { participantId } = action;

            // Added at 0 s and again at 3 s, with the default time, the second GIF goes at 8 s;
            // the first timer would take it off at 5 s.
            clearTimeout(timers.get(participantId));
            timers.set(
                participantId,
                setTimeout(
                    () => dispatch(removeGif(participantId)),
                    getGifConfig(getState()).tileTime || DEFAULT_TILE_TIME
                )
            );
        }

        return next(action);
    };
};

export const observers = [
    observe(
        state => (isGifEnabled(state) ? getGifConfig(state).sdkKey : undefined),
        key => key && setUpPicker(key)
    )
];
