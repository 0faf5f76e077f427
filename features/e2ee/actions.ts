/*
 * Builds the two encryption actions; whether a switch is allowed is decided in the middleware.
 */
import type { Action } from '../base/redux/types';
import type { MaxMode } from './types';

export const toggleE2EE = (enabled: boolean): Action => ({ type: 'TOGGLE_E2EE', enabled });

export const setE2EEMaxMode = (maxMode: MaxMode): Action => ({ type: 'SET_MAX_MODE', maxMode });
