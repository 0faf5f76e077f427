import { host } from '../host/modules';
import { DEFAULT_LANGUAGE, LANGUAGES } from './constants';

/** The interface language for a phone's locale, such as "pt_BR", "zh-Hans-CN" or "zh_CN_#Hans". */
export function languageOfLocale(locale: string): string {
    const [language, ...parts] = locale.split(/[-_]/);
    const candidate = language + (parts.find(part => /^[A-Z]{2}$/.test(part)) ?? '');

    return LANGUAGES.includes(candidate) ? candidate : language;
}

/** Asked once, when the texts are set up; a choice made later lasts as long as the client runs. */
export const languageDetector = {
    type: 'languageDetector' as const,
    init: () => undefined,
    detect: () => languageOfLocale(host.LocaleDetector?.locale ?? DEFAULT_LANGUAGE),
    cacheUserLanguage: () => undefined
};
