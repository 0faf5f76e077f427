import type { Action } from '../base/redux/types';
import type { FollowMeAttributes } from './types';

/** Without an id nobody is followed any more. */
export const setFollowMeModerator = (id?: string): Action => ({ type: 'SET_FOLLOW_ME_MODERATOR', id });

export const setFollowMeState = (state: FollowMeAttributes): Action => ({ type: 'SET_FOLLOW_ME_STATE', state });
