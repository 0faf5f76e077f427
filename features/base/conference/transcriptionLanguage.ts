/*
 * Picks the transcription locale from the interface language or the deployment's preference, and
 * falls back to a default when the pick isn't supported.
 */
import type { Config } from '../config/types';
import { i18nInstance } from '../i18n/i18next';
import { logger } from './logger';
import { DEFAULT_LOCALE, LOCALE_OF_LANGUAGE, TRANSCRIPTION_LOCALES } from './transcriptionLocales';

/** The language in which a meeting is written down; none where the deployment doesn't write. */
export function determineTranscriptionLanguage({ transcription }: Config): string | undefined {
    if (!transcription?.enabled) {
        return undefined;
    }
    const { preferredLanguage, useAppLanguage = true } = transcription;
    // The preference counts only when `useAppLanguage` is false. It must already be a locale such
    // as `de-DE`, while an interface language is translated first: `frCA` becomes `fr-CA`.
    const wanted = useAppLanguage ? LOCALE_OF_LANGUAGE[i18nInstance.language] : preferredLanguage;
    const isSupported = wanted !== undefined && TRANSCRIPTION_LOCALES.has(wanted);
    const locale = isSupported ? wanted : DEFAULT_LOCALE;

    if (!isSupported) {
        logger.warn(`Transcriber language ${wanted} is not supported, using default ${DEFAULT_LOCALE}`);
    }
    logger.info(`Transcriber language set to ${locale}`);

    return locale;
}
