import { getFeatureFlag } from '../base/flags/functions';
import type { RootState } from '../base/redux/types';

export const isCalendarEnabled = (state: RootState): boolean => getFeatureFlag(state, 'calendar.enabled', false);
