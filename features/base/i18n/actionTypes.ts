/**
 * Names the actions about the interface language, as literal types.
 */
export const I18N_INITIALIZED = 'I18N_INITIALIZED' as const;
export const LANGUAGE_CHANGED = 'LANGUAGE_CHANGED' as const;
export const CHANGE_LANGUAGE = 'CHANGE_LANGUAGE' as const;
