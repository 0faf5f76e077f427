import { toState } from '../base/redux/functions';
import type { Stateful } from '../base/redux/types';

export const isTestModeEnabled = (stateful: Stateful): boolean =>
    Boolean(toState(stateful)['features/base/config'].testing?.testMode);
