/**
 * Type of the action that carries the new audio-only setting.
 */
export const SET_AUDIO_ONLY = 'SET_AUDIO_ONLY' as const;
