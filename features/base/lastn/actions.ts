import { SET_LAST_N } from './actionTypes';

export const setLastN = (lastN: number) => ({ type: SET_LAST_N, lastN });
