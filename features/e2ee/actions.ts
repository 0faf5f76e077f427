import { SET_MAX_MODE, TOGGLE_E2EE } from './actionTypes';
import type { MaxMode } from './types';

export const toggleE2EE = (enabled: boolean) => ({ type: TOGGLE_E2EE, enabled });

export const setE2EEMaxMode = (maxMode: MaxMode) => ({ type: SET_MAX_MODE, maxMode });
