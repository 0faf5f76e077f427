/*
 * Checks which locale is chosen from the interface language, the deployment's preference and the
 * supported locales, including both ways to the default.
 */
import { expect, onTestFinished, test } from 'vitest';

import { i18nInstance } from '../i18n/i18next';
import { determineTranscriptionLanguage } from './transcriptionLanguage';

test.each([
    ['zhCN', { enabled: true }, 'zh'],
    ['frCA', { enabled: true, preferredLanguage: 'de-DE' }, 'fr-CA'],
    ['frCA', { enabled: true, preferredLanguage: 'de-DE', useAppLanguage: false }, 'de-DE'],
    ['en', { enabled: true, preferredLanguage: 'tlh', useAppLanguage: false }, 'en-US'],
    ['et', { enabled: true }, 'en-US'],
    ['de', {}, undefined]
])('a meeting of a client in %s with %o is written down in %s', async (language, transcription, expected) => {
    // The i18n instance is shared between the cases, so its language is put back even after a
    // failed expectation.
    onTestFinished(async () => void (await i18nInstance.changeLanguage('en')));
    await i18nInstance.changeLanguage(language);
    expect(determineTranscriptionLanguage({ transcription })).toBe(expected);
});
