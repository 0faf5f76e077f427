/*
 * Reads one flag from the store; the overloads make the result non-nullable once a default is
 * given.
 */
import type { RootState } from '../redux/types';
import type { FlagsState } from './types';

/** What the host set for a flag, else the caller's default. */
export function getFeatureFlag<Name extends keyof FlagsState>(state: RootState, name: Name): FlagsState[Name];
export function getFeatureFlag<Name extends keyof FlagsState>(
    state: RootState,
    name: Name,
    defaultValue: NonNullable<FlagsState[Name]>
): NonNullable<FlagsState[Name]>;
export function getFeatureFlag(state: RootState, name: keyof FlagsState, defaultValue?: unknown) {
    // Only null and undefined give way to the default, so a flag set to false stays false.
    return state['features/base/flags'][name] ?? defaultValue;
}
