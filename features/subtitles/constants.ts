export const LANGUAGE_KEY_PREFIX = 'translation-languages:';
