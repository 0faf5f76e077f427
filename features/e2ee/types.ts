import type {
    PARTICIPANT_VERIFIED,
    SET_MAX_MODE,
    SET_MEDIA_ENCRYPTION_KEY,
    START_VERIFICATION,
    TOGGLE_E2EE
} from './actionTypes';
import type { MAX_MODE } from './constants';

export type MaxMode = (typeof MAX_MODE)[keyof typeof MAX_MODE];

export interface E2EEState {
    enabled: boolean;
    maxMode: MaxMode;
}

export interface KeyInfo {
    encryptionKey: string;
    index: number;
}

declare module '../base/redux/types' {
    interface RootState {
        'features/e2ee': E2EEState;
    }
    interface Actions {
        [TOGGLE_E2EE]: { enabled: boolean };
        [SET_MAX_MODE]: { maxMode: MaxMode };
        [SET_MEDIA_ENCRYPTION_KEY]: { keyInfo: KeyInfo };
        [START_VERIFICATION]: { pId: string };
        [PARTICIPANT_VERIFIED]: { pId: string; isVerified: boolean };
    }
}
