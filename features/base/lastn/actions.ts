/*
 * Makes the action that stores the number; -1 means everybody.
 */
import type { Action } from '../redux/types';
export const setLastN = (lastN: number): Action => ({ type: 'SET_LAST_N', lastN });
