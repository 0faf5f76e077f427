import { WELCOME_PAGE_ENABLED } from '../base/flags/constants';
import { getFeatureFlag } from '../base/flags/functions';
import type { RootState } from '../base/redux/types';

export const isWelcomePageEnabled = (state: RootState): boolean => getFeatureFlag(state, WELCOME_PAGE_ENABLED, false);
