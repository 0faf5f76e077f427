import { toState } from '../redux/functions';
import type { Stateful } from '../redux/types';

/** What the host set for a flag, else the caller's default. */
export function getFeatureFlag(stateful: Stateful, flag: string): any;
export function getFeatureFlag<T>(stateful: Stateful, flag: string, defaultValue: T): T;
export function getFeatureFlag(stateful: Stateful, flag: string, defaultValue?: unknown) {
    return toState(stateful)['features/base/flags']?.[flag] ?? defaultValue;
}
