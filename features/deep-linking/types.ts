/*
 * Adds the feature's state and its two actions without payload to the shared redux types.
 */
import type { OPEN_DESKTOP_APP, OPEN_WEB_APP } from './actionTypes';

declare module '../base/redux/types' {
    interface RootState {
        'features/deep-linking': { launchInWeb?: boolean };
    }
    interface Actions {
        [OPEN_DESKTOP_APP]: {};
        [OPEN_WEB_APP]: {};
    }
}
