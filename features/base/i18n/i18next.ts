/*
 * Sets up the instance that gives the interface its texts. English is bundled as a resource and
 * serves as the fallback; other languages come from the catalogues through a small backend when
 * they are chosen.
 */
import i18next from 'i18next';
import { initReactI18next } from 'react-i18next';

import countries from '../../../lang/countries.json';
import languages from '../../../lang/languages.json';
import translationLanguages from '../../../lang/translation-languages.json';
import { getCatalogue } from './catalogues';
import { DEFAULT_LANGUAGE, LANGUAGES } from './constants';
import { languageDetector } from './languageDetector';

/** Every text that a person sees comes from here. */
export const i18nInstance = i18next.createInstance();

/** A language's texts are read when it is first chosen, at once. */
const builtInTexts = {
    type: 'backend' as const,
    init: () => undefined,
    // Calls back before it returns, so a language is ready without waiting. Namespaces other than
    // `main` are empty here, which sends their lookups to English.
    read: (language: string, namespace: string, done: (error: null, texts: object) => void) =>
        done(null, namespace === 'main' ? getCatalogue(language) : {})
};

// `partialBundledLanguages` is needed for the backend to be asked at all, since resources are
// given. `languageOnly` cuts a code at its hyphen, so variants like `ptBR` stay whole. Values
// aren't escaped, and components redraw when a bundle is added.
i18nInstance
    .use(builtInTexts)
    .use(languageDetector)
    .use(initReactI18next)
    .init({
        // The catalogues mark their plurals with "_plural".
        compatibilityJSON: 'v3',
        defaultNS: 'main',
        fallbackLng: DEFAULT_LANGUAGE,
        initImmediate: false,
        interpolation: { escapeValue: false },
        load: 'languageOnly',
        ns: ['main', 'languages', 'countries', 'translation-languages'],
        react: { bindI18nStore: 'added', useSuspense: false },
        partialBundledLanguages: true,
        resources: {
            [DEFAULT_LANGUAGE]: {
                main: getCatalogue(DEFAULT_LANGUAGE),
                countries,
                languages,
                'translation-languages': translationLanguages
            }
        },
        returnEmptyString: false,
        returnNull: false,
        supportedLngs: LANGUAGES
    });
