import { SET_JWT } from './actionTypes';

export const setJWT = (jwt?: string) => ({ type: SET_JWT, jwt });
