/*
 * Wraps a set of flags for the reducer to merge.
 */
import type { ActionOf } from '../redux/types';
import type { FlagsState } from './types';

export const updateFlags = (flags: FlagsState): ActionOf<'UPDATE_FLAGS'> => ({ type: 'UPDATE_FLAGS', flags });
