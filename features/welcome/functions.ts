import { WELCOME_PAGE_ENABLED } from '../base/flags/constants';
import { getFeatureFlag } from '../base/flags/functions';
import type { Stateful } from '../base/redux/types';

export const isWelcomePageEnabled = (stateful: Stateful): boolean =>
    getFeatureFlag(stateful, WELCOME_PAGE_ENABLED, false);
