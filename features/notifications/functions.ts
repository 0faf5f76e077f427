import { getFeatureFlag } from '../base/flags/functions';
import type { RootState } from '../base/redux/types';

/** Whether queued notices are to be drawn now. */
export const areThereNotifications = (state: RootState): boolean =>
    getFeatureFlag(state, 'notifications.enabled', true) && state['features/notifications'].notifications.length > 0;
