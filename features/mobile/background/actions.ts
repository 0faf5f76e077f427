import type { ActionOf } from '../../base/redux/types';
import { APP_STATE_CHANGED } from './actionTypes';

export const appStateChanged = (appState: string): ActionOf<typeof APP_STATE_CHANGED> => ({
    type: APP_STATE_CHANGED,
    appState
});
