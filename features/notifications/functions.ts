import { NOTIFICATIONS_ENABLED } from '../base/flags/constants';
import { getFeatureFlag } from '../base/flags/functions';
import { toState } from '../base/redux/functions';
import type { Stateful } from '../base/redux/types';

/** Whether queued notices are to be drawn now. */
export function areThereNotifications(stateful: Stateful): boolean {
    const state = toState(stateful);
    const { enabled, notifications } = state['features/notifications'];

    return enabled && getFeatureFlag(state, NOTIFICATIONS_ENABLED, true) && notifications.length > 0;
}
