/**
 * Gives action type names as constants whose types stay exact literals.
 */
export const REGISTER_SOUND = 'REGISTER_SOUND' as const;
export const UNREGISTER_SOUND = 'UNREGISTER_SOUND' as const;
export const _ADD_AUDIO_ELEMENT = '_ADD_AUDIO_ELEMENT' as const;
export const _REMOVE_AUDIO_ELEMENT = '_REMOVE_AUDIO_ELEMENT' as const;
