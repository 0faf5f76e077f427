/** Before a language's code: the catalogue key of its name. */
export const LANGUAGE_KEY_PREFIX = 'translation-languages:';

export const SUBTITLES_OFF_KEY = 'transcribing.subtitlesOff';

/** What two lines of subtitles take of the screen. It stays free while they are on, so that nothing moves as people talk. */
export const SUBTITLES_HEIGHT = 64;
