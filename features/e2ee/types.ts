/*
 * Adds the encryption state and its actions to the store's types.
 */
import type { MAX_MODE } from './constants';

/**
 * The union of the values in `MAX_MODE`, so it follows the constants.
 */
export type MaxMode = (typeof MAX_MODE)[keyof typeof MAX_MODE];

export interface E2EEState {
    enabled: boolean;
    maxMode: MaxMode;
}

declare module '../base/redux/types' {
    interface RootState {
        'features/e2ee': E2EEState;
    }
    interface Actions {
        TOGGLE_E2EE: { enabled: boolean };
        SET_MAX_MODE: { maxMode: MaxMode };
    }
}
