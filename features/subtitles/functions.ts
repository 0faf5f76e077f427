import type { VirelConference } from 'lib-virel-meet';

import { TRANSLATION_LANGUAGES, TRANSLATION_LANGUAGES_HEAD } from '../base/i18n/constants';
import { getNormalizedDisplayName } from '../base/participants/functions';
import { derive } from '../base/redux/functions';
import type { RootState } from '../base/redux/types';
import { canAddTranscriber, isTranscribing } from '../transcribing/functions';
import { LANGUAGE_KEY_PREFIX, SUBTITLES_OFF_KEY } from './constants';
import type { SubtitleLine } from './types';

export const canStartSubtitles = (state: RootState): boolean => canAddTranscriber(state) || isTranscribing(state);

export const areSubtitlesShown = (state: RootState): boolean =>
    state['features/subtitles']._displaySubtitles && state['features/subtitles']._requestingSubtitles;

/** The transcriber reads these two from each participant. */
export function requestSubtitles(conference: VirelConference | undefined, enabled: boolean, language?: string | null) {
    conference?.setLocalParticipantProperty('requestingTranscription', enabled);
    if (enabled && language) {
        conference?.setLocalParticipantProperty('translation_language', language.replace(LANGUAGE_KEY_PREFIX, ''));
    }
}

const toKey = (code: string) => `${LANGUAGE_KEY_PREFIX}${code}`;

export const getSelectedKey = (state: RootState): string => state['features/subtitles']._language || SUBTITLES_OFF_KEY;

/** The keys to choose from: off, a few languages first, then the chosen one, then all others. */
export const getLanguageKeys = derive(
    state => [state['features/base/config'].transcription, getSelectedKey(state)],
    ({ translationLanguages, translationLanguagesHead } = {}, selectedKey) => [
        ...new Set([
            SUBTITLES_OFF_KEY,
            ...(translationLanguagesHead ?? TRANSLATION_LANGUAGES_HEAD).map(toKey),
            selectedKey,
            ...(translationLanguages ?? TRANSLATION_LANGUAGES).map(toKey)
        ])
    ]
);

const asText = (value: unknown) => (typeof value === 'string' ? value : '');

/**
 * What a transcriber's message adds to the subtitles in that language: a translation into it, or what was said in it.
 * The languages of what was said have a country, such as "en-US".
 */
export function readLine(
    data: any,
    language: string | undefined,
    skipInterim = false
): { id: string; line: SubtitleLine } | undefined {
    const isWanted =
        data?.type === 'translation-result'
            ? data.language === language
            : data?.type === 'transcription-result' &&
              asText(data.language).slice(0, 2) === language &&
              !(data.is_interim && skipInterim);
    const text = asText(data?.type === 'translation-result' ? data.text : data?.transcript?.[0]?.text);

    return isWanted && text && data.message_id
        ? {
              id: String(data.message_id),
              line: { speaker: getNormalizedDisplayName(asText(data.participant?.name)), text }
          }
        : undefined;
}
