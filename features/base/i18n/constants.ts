import languages from '../../../lang/languages.json';
import translationLanguages from '../../../lang/translation-languages.json';

export const DEFAULT_LANGUAGE = 'en';

/** The interface languages that can be chosen; regional variants are written without a hyphen. */
export const LANGUAGES = Object.keys(languages);

/** The languages into which spoken words can be translated, and those that lists show first. */
export const TRANSLATION_LANGUAGES = Object.keys(translationLanguages);
export const TRANSLATION_LANGUAGES_HEAD = ['en'];
