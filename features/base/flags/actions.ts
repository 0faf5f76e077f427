import type { ActionOf } from '../redux/types';
import { UPDATE_FLAGS } from './actionTypes';
import type { FlagsState } from './types';

export const updateFlags = (flags: FlagsState): ActionOf<typeof UPDATE_FLAGS> => ({ type: UPDATE_FLAGS, flags });
