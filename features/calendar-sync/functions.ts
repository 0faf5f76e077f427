import { CALENDAR_ENABLED } from '../base/flags/constants';
import { getFeatureFlag } from '../base/flags/functions';
import type { Stateful } from '../base/redux/types';

export const isCalendarEnabled = (stateful: Stateful): boolean => getFeatureFlag(stateful, CALENDAR_ENABLED, false);
