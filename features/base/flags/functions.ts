import type { RootState } from '../redux/types';

/** What the host set for a flag, else the caller's default. */
export function getFeatureFlag(state: RootState, flag: string): any;
export function getFeatureFlag<T>(state: RootState, flag: string, defaultValue: T): T;
export function getFeatureFlag(state: RootState, flag: string, defaultValue?: unknown) {
    return state['features/base/flags']?.[flag] ?? defaultValue;
}
