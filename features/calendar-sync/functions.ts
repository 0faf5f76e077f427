import { CALENDAR_ENABLED } from '../base/flags/constants';
import { getFeatureFlag } from '../base/flags/functions';
import type { RootState } from '../base/redux/types';

export const isCalendarEnabled = (state: RootState): boolean => getFeatureFlag(state, CALENDAR_ENABLED, false);
