/*
 * Turns each change that React Native reports into an action. Until the first one, the reducer's
 * initial "active" stands.
 */
import { AppState } from 'react-native';

import { onAppLifecycle } from '../../base/app/lifecycle';
import { appStateChanged } from './actions';

/** Follows whether the app is in front. */
export const middleware = onAppLifecycle(({ dispatch }) => {
    const subscription = AppState.addEventListener('change', appState => dispatch(appStateChanged(appState)));

    return () => subscription.remove();
});
