export const TOGGLE_E2EE = 'TOGGLE_E2EE' as const;
export const SET_MAX_MODE = 'SET_MAX_MODE' as const;
export const SET_MEDIA_ENCRYPTION_KEY = 'SET_MEDIA_ENCRYPTION_KEY' as const;
export const START_VERIFICATION = 'START_VERIFICATION' as const;
export const PARTICIPANT_VERIFIED = 'PARTICIPANT_VERIFIED' as const;
