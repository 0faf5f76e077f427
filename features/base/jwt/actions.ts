import type { Action } from '../redux/types';
export const setJWT = (jwt?: string): Action => ({ type: 'SET_JWT', jwt });
