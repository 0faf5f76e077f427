import type { RootState } from '../base/redux/types';

/** The meeting is shown as a moderator arranges it. */
export const isFollowMeActive = (state: RootState): boolean => Boolean(state['features/follow-me'].moderator);
