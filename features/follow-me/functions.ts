import { toState } from '../base/redux/functions';
import type { Stateful } from '../base/redux/types';

/** The meeting is shown as a moderator arranges it. */
export const isFollowMeActive = (stateful: Stateful): boolean =>
    Boolean(toState(stateful)['features/follow-me'].moderator);
