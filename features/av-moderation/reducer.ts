/*
 * Keeps which media are moderated, the local participant's own leave, and the leaves of the others
 * by participant id. The leaves belong to one period of moderation: they are reset when it starts
 * and when it ends. enabledKey and approvedKey choose the fields for a media type, while the
 * whitelists exist for audio and video only.
 */
import { MEDIA_TYPE } from '../base/media/constants';
import type { MediaType } from '../base/media/types';
import { assign, set } from '../base/redux/functions';
import type { Action } from '../base/redux/types';
import { MEDIA_TYPE_TO_WHITELIST_STORE_KEY } from './constants';
import { approvedKey, enabledKey } from './functions';
import type { AvModerationState } from './types';

const initialState: AvModerationState = {
    audioModerationEnabled: false,
    videoModerationEnabled: false,
    audioWhitelist: {},
    videoWhitelist: {}
};

export function reducer(state = initialState, action: Action): AvModerationState {
    switch (action.type) {
        case 'ENABLE_MODERATION':
            // Enabling what is enabled already returns the same state, or the leaves given since
            // would be lost.
            return state[enabledKey(action.mediaType)] ? state : enable(state, action.mediaType);
        case 'DISABLE_MODERATION':
            return {
                ...assign(state, { [enabledKey(action.mediaType)]: false, [approvedKey(action.mediaType)]: undefined }),
                audioWhitelist: {},
                videoWhitelist: {}
            };
        case 'LOCAL_PARTICIPANT_APPROVED':
            return set(state, approvedKey(action.mediaType), true);
        case 'LOCAL_PARTICIPANT_REJECTED':
            // False records a leave taken back or refused, unlike undefined, which means that no
            // answer has come.
            return set(state, approvedKey(action.mediaType), false);
        case 'PARTICIPANT_APPROVED':
            return approve(state, action.id, action.mediaType, true);
        case 'PARTICIPANT_REJECTED':
            return approve(state, action.id, action.mediaType, false);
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

    // A rejected participant stays in the list with false: approving and then rejecting "a" leaves
    // { a: false }.
    return { ...state, [key]: { ...state[key], [id]: approved } };
}
