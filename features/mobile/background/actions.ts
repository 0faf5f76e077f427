/*
 * Wraps the platform's word for the app's state, unchanged, into an action.
 */
import type { ActionOf } from '../../base/redux/types';

export const appStateChanged = (appState: string): ActionOf<'APP_STATE_CHANGED'> => ({
    type: 'APP_STATE_CHANGED',
    appState
});
