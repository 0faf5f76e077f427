/** Before a language's code: the catalogue key of its name. */
export const LANGUAGE_KEY_PREFIX = 'translation-languages:';

export const SUBTITLES_OFF_KEY = 'transcribing.subtitlesOff';
