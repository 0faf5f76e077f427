import type { Action } from '../redux/types';
import type { Sound, SoundsState } from './types';

export function reducer(state: SoundsState = new Map(), action: Action): SoundsState {
    switch (action.type) {
        case 'REGISTER_SOUND':
            return new Map(state).set(action.soundId, { src: action.src, options: action.options });
        case 'UNREGISTER_SOUND': {
            const result = new Map(state);

            return result.delete(action.soundId) ? result : state;
        }
        case '_ADD_AUDIO_ELEMENT':
            return setPlayer(state, action.soundId, action.audioElement);
        case '_REMOVE_AUDIO_ELEMENT':
            return setPlayer(state, action.soundId);
        default:
            return state;
    }
}

function setPlayer(state: SoundsState, soundId: string, audioElement?: Sound['audioElement']): SoundsState {
    const sound = state.get(soundId);

    return sound ? new Map(state).set(soundId, { ...sound, audioElement }) : state;
}
