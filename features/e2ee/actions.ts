import {
    PARTICIPANT_VERIFIED,
    SET_MAX_MODE,
    SET_MEDIA_ENCRYPTION_KEY,
    START_VERIFICATION,
    TOGGLE_E2EE
} from './actionTypes';
import type { KeyInfo, MaxMode } from './types';

export const toggleE2EE = (enabled: boolean) => ({ type: TOGGLE_E2EE, enabled });

export const setE2EEMaxMode = (maxMode: MaxMode) => ({ type: SET_MAX_MODE, maxMode });

export const setMediaEncryptionKey = (keyInfo: KeyInfo) => ({ type: SET_MEDIA_ENCRYPTION_KEY, keyInfo });

export const startVerification = (pId: string) => ({ type: START_VERIFICATION, pId });

export const participantVerified = (pId: string, isVerified: boolean) => ({
    type: PARTICIPANT_VERIFIED,
    pId,
    isVerified
});
