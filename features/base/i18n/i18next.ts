import i18next from 'i18next';
import { initReactI18next } from 'react-i18next';

import countries from '../../../lang/countries.json';
import languages from '../../../lang/languages.json';
import translationLanguages from '../../../lang/translation-languages.json';
import { catalogues } from './catalogues';
import { DEFAULT_LANGUAGE, LANGUAGES } from './constants';
import { languageDetector } from './languageDetector';

/** Every text that a person sees comes from here. */
export const i18nInstance = i18next.createInstance();

i18nInstance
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
        resources: {
            ...Object.fromEntries(Object.entries(catalogues).map(([language, main]) => [language, { main }])),
            [DEFAULT_LANGUAGE]: {
                main: catalogues[DEFAULT_LANGUAGE],
                countries,
                languages,
                'translation-languages': translationLanguages
            }
        },
        returnEmptyString: false,
        returnNull: false,
        supportedLngs: LANGUAGES
    });
