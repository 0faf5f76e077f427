import { SET_FOLLOW_ME_MODERATOR, SET_FOLLOW_ME_STATE } from './actionTypes';
import type { FollowMeAttributes } from './types';

/** Without an id nobody is followed any more. */
export const setFollowMeModerator = (id?: string) => ({ type: SET_FOLLOW_ME_MODERATOR, id });

export const setFollowMeState = (state: FollowMeAttributes) => ({ type: SET_FOLLOW_ME_STATE, state });
