import type { Config } from '../base/config/types';

/** The language in which a meeting is written down; none where the deployment doesn't write. */
export const determineTranscriptionLanguage = ({ transcription }: Config): string | undefined =>
    transcription?.enabled ? transcription.preferredLanguage || 'en-US' : undefined;
