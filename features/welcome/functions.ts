import { getFeatureFlag } from '../base/flags/functions';
import type { RootState } from '../base/redux/types';

export const isWelcomePageEnabled = (state: RootState): boolean => getFeatureFlag(state, 'welcomepage.enabled', false);
