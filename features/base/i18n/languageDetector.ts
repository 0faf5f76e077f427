import { host } from '../host/modules';
import { DEFAULT_LANGUAGE, LANGUAGES } from './constants';

/** The interface language for a phone's locale, such as "pt_BR" or "zh-Hans-CN". */
export function languageOfLocale(locale: string): string {
    const [language, second, third] = locale.replace('_', '-').split('-');
    const candidate = language + (third ?? second ?? '');

    return LANGUAGES.includes(candidate) ? candidate : language;
}

/** Asked once, when the texts are set up; a choice made later lasts as long as the client runs. */
export const languageDetector = {
    type: 'languageDetector' as const,
    init: () => undefined,
    detect: () => languageOfLocale(host.LocaleDetector?.locale ?? DEFAULT_LANGUAGE),
    cacheUserLanguage: () => undefined
};
