import { MEDIA_TYPE } from '../base/media/constants';
import type { Middleware } from '../base/redux/types';

/** Somebody's sound may come anew, and is then as loud as the user has set it. */
export const middleware: Middleware =
    ({ getState }) =>
    next =>
    action => {
        const result = next(action);

        if (action.type === 'TRACK_ADDED' && !action.track.local && action.track.mediaType === MEDIA_TYPE.AUDIO) {
            const volume = getState()['features/filmstrip'].participantsVolume[action.track.participantId ?? ''];

            if (volume !== undefined) {
                action.track.virelTrack?.setVolume(volume);
            }
        }

        return result;
    };
