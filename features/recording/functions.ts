/*
 * Answers, from the state alone, what is being recorded or streamed and what the user may do about
 * it. The questions build on each other: the stored sessions give the active one of a mode, this
 * gives the checks for what is running, and these, with the role, the token and the configuration,
 * decide on buttons and stopping. Nothing here changes the state.
 */
import type { RecordingMode, RecordingStatus, VirelParticipant } from 'lib-virel-meet';
import { isJwtFeatureEnabled } from '../base/jwt/functions';
import { VirelRecordingConstants } from '../base/lib-virel-meet';
import { getRemoteParticipants, isLocalParticipantModerator } from '../base/participants/functions';
import { derive } from '../base/redux/functions';
import type { RootState } from '../base/redux/types';
import { isInBreakoutRoom } from '../breakout-rooms/functions';
import { isEnabled as isDropboxEnabled } from '../dropbox/functions';
import { isRecorderTranscriptionsRunning } from '../transcribing/functions';
import { MEGABYTES_PER_MINUTE, RECORDING_TYPES } from './constants';
import type { RecordingSessionData } from './types';

const { mode: MODE, status: STATUS } = VirelRecordingConstants;

const getSessions = (state: RootState) => state['features/recording'].sessionDatas;

export const getSessionById = (state: RootState, id: string): RecordingSessionData | undefined =>
    getSessions(state).find(session => session.id === id);

/** The session of that mode that is running or about to. */
export const getActiveSession = (state: RootState, mode: RecordingMode): RecordingSessionData | undefined =>
    getSessions(state).find(
        session => session.mode === mode && (session.status === STATUS.ON || session.status === STATUS.PENDING)
    );

/**
 * A pending session counts as running too, so this is true before anything is recorded.
 */
export const isCloudRecordingRunning = (state: RootState): boolean => Boolean(getActiveSession(state, MODE.FILE));

/** Others may record on their own device, where their client can. */
const isRemoteParticipantRecordingLocally = derive(
    state => [getRemoteParticipants(state)],
    remote => [...remote.values()].some(({ localRecording }) => localRecording)
);

/** What labels tell of a mode. */
export function getSessionStatusToShow(state: RootState, mode: RecordingMode): RecordingStatus | undefined {
    // Sessions that are over stay in the list until it is cleared, so one mode may have several
    // statuses.
    const told = getSessions(state)
        .filter(session => session.mode === mode)
        .map(({ status }) => status);

    // The order of this array decides: with "off" and "pending" in the list the answer is
    // "pending". A recording on a device comes last, so even a session that is over hides it until
    // the list is cleared.
    return (
        [STATUS.ON, STATUS.PENDING, STATUS.OFF].find(status => told.includes(status)) ??
        (mode === MODE.FILE && isRemoteParticipantRecordingLocally(state) ? STATUS.ON : undefined)
    );
}

/** Recorded to a file, written down with it, or recorded by somebody on their device. */
export const isBeingRecorded = (state: RootState): boolean =>
    isFileRecordingRunning(state) || isRemoteParticipantRecordingLocally(state);

/**
 * The role is not enough: a token whose "recording" feature is "false" takes the right away.
 */
export const mayRecord = (state: RootState): boolean =>
    isLocalParticipantModerator(state) && isJwtFeatureEnabled(state, 'recording', true);

export const isRecordButtonVisible = (state: RootState): boolean =>
    (state['features/base/config'].recordingService?.enabled || isDropboxEnabled(state)) &&
    mayRecord(state) &&
    !isInBreakoutRoom(state);

/**
 * The token is not asked here, so a moderator who may not record can still be offered a live
 * stream.
 */
export const isLiveStreamButtonVisible = (state: RootState): boolean =>
    Boolean(state['features/base/config'].liveStreaming?.enabled) &&
    isLocalParticipantModerator(state) &&
    !isInBreakoutRoom(state);

export const isLiveStreamRunning = (state: RootState): boolean => Boolean(getActiveSession(state, MODE.STREAM));

/**
 * Also true without a session in the list, when only the text is recorded.
 */
export const isFileRecordingRunning = (state: RootState): boolean =>
    isCloudRecordingRunning(state) || isRecorderTranscriptionsRunning(state);

export const canStopRecording = (state: RootState): boolean => isFileRecordingRunning(state) && mayRecord(state);

export const isRecordingSharingEnabled = (state: RootState): boolean =>
    state['features/base/config'].recordingService?.sharingEnabled ?? false;

export const shouldAutoTranscribeOnRecord = (state: RootState): boolean =>
    state['features/base/config'].transcription?.autoTranscribeOnRecord ?? true;

/**
 * A stored choice of Dropbox counts for nothing while Dropbox is not enabled.
 */
export const isSavingRecordingOnDropbox = (state: RootState): boolean =>
    isDropboxEnabled(state) && state['features/recording'].selectedRecordingService === RECORDING_TYPES.DROPBOX;

/**
 * Rounds down to whole minutes: 1005 megabytes give 100, and 9 or no size at all give 0.
 */
export const getRecordingDurationEstimation = (megabytes = 0): number => Math.floor(megabytes / MEGABYTES_PER_MINUTE);

/** The id of whoever started or stopped a session; the library tells the id or the participant. */
export const getResourceId = (who?: string | VirelParticipant): string | undefined =>
    typeof who === 'object' ? who.getId() : who;
