import { MEDIA_TYPE } from '../base/media/constants';
import type { MediaType } from '../base/media/types';
import { assign, set } from '../base/redux/functions';
import type { Action } from '../base/redux/types';
import { MEDIA_TYPE_TO_PENDING_STORE_KEY, MEDIA_TYPE_TO_WHITELIST_STORE_KEY } from './constants';
import { approvedKey, enabledKey } from './functions';
import type { AvModerationState, PendingParticipant } from './types';

const initialState: AvModerationState = {
    audioModerationEnabled: false,
    videoModerationEnabled: false,
    audioWhitelist: {},
    videoWhitelist: {},
    pendingAudio: [],
    pendingVideo: []
};

export function reducer(state = initialState, action: Action): AvModerationState {
    switch (action.type) {
        case 'ENABLE_MODERATION':
            return state[enabledKey(action.mediaType)] ? state : enable(state, action.mediaType);
        case 'DISABLE_MODERATION':
            return {
                ...assign(state, { [enabledKey(action.mediaType)]: false, [approvedKey(action.mediaType)]: undefined }),
                audioWhitelist: {},
                videoWhitelist: {},
                pendingAudio: [],
                pendingVideo: []
            };
        case 'LOCAL_PARTICIPANT_APPROVED':
            return set(state, approvedKey(action.mediaType), true);
        case 'LOCAL_PARTICIPANT_REJECTED':
            return set(state, approvedKey(action.mediaType), false);
        case 'PARTICIPANT_APPROVED':
            return approve(state, action.id, action.mediaType, true);
        case 'PARTICIPANT_REJECTED':
            return approve(state, action.id, action.mediaType, false);
        case 'PARTICIPANT_PENDING_AUDIO':
            return state.pendingAudio.some(({ id }) => id === action.participant.id)
                ? state
                : { ...state, pendingAudio: [...state.pendingAudio, action.participant] };
        case 'DISMISS_PENDING_PARTICIPANT':
            return changePending(state, action.mediaType, action.id, () => []);
        case 'PARTICIPANT_LEFT':
            return changeAllPending(state, action.participant.id, () => []);
        case 'PARTICIPANT_UPDATED':
            return changeAllPending(state, action.participant.id, entry => [{ ...entry, ...action.participant }]);
        default:
            return state;
    }
}

/** Who was asked to speak while everybody might has no leave now. */
const enable = (state: AvModerationState, mediaType: MediaType): AvModerationState =>
    assign(state, {
        [approvedKey(mediaType)]: undefined,
        [enabledKey(mediaType)]: true,
        ...(mediaType !== MEDIA_TYPE.SCREENSHARE && { [MEDIA_TYPE_TO_WHITELIST_STORE_KEY[mediaType]]: {} })
    });

function approve(state: AvModerationState, id: string, mediaType: MediaType, approved: boolean): AvModerationState {
    if (mediaType === MEDIA_TYPE.SCREENSHARE) {
        return state;
    }
    const key = MEDIA_TYPE_TO_WHITELIST_STORE_KEY[mediaType];

    return { ...state, [key]: { ...state[key], [id]: approved } };
}

type Change = (entry: PendingParticipant) => PendingParticipant[];

function changePending(state: AvModerationState, mediaType: MediaType, id: string, change: Change): AvModerationState {
    if (mediaType === MEDIA_TYPE.SCREENSHARE) {
        return state;
    }
    const key = MEDIA_TYPE_TO_PENDING_STORE_KEY[mediaType];
    const pending = state[key];

    return pending.some(entry => entry.id === id)
        ? { ...state, [key]: pending.flatMap(entry => (entry.id === id ? change(entry) : [entry])) }
        : state;
}

const changeAllPending = (state: AvModerationState, id: string, change: Change): AvModerationState =>
    changePending(changePending(state, MEDIA_TYPE.AUDIO, id, change), MEDIA_TYPE.VIDEO, id, change);
