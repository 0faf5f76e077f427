import { getFeatureFlag } from '../base/flags/functions';
import type { RootState } from '../base/redux/types';

/** Whether queued notices are to be drawn now. */
export function areThereNotifications(state: RootState): boolean {
    const { enabled, notifications } = state['features/notifications'];

    return enabled && getFeatureFlag(state, 'notifications.enabled', true) && notifications.length > 0;
}
