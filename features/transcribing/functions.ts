import { isJwtFeatureEnabled } from '../base/jwt/functions';
import { isLocalParticipantModerator } from '../base/participants/functions';
import type { RootState } from '../base/redux/types';
import { RECORDING_METADATA_ID } from './constants';

export const isTranscribing = (state: RootState): boolean => Boolean(state['features/transcribing'].transcriberJID);

/** Whether the user may have the meeting written down. */
export const canAddTranscriber = (state: RootState): boolean =>
    Boolean(state['features/base/config'].transcription?.enabled) &&
    isJwtFeatureEnabled(state, 'transcription', isLocalParticipantModerator(state));

/** Whether a recording is to include the text, though for a moment nobody may write it. */
export const isTextRecorded = (state: RootState): boolean =>
    Boolean(state['features/base/conference'].metadata?.[RECORDING_METADATA_ID]?.isTranscribingEnabled);

/** The meeting is written down as part of a recording, not only for somebody's subtitles. */
export const isRecorderTranscriptionsRunning = (state: RootState): boolean =>
    isTranscribing(state) && isTextRecorded(state);
