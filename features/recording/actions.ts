import type { VirelConference, VirelRecordingSession } from 'lib-virel-meet';

import { createRecordingDialogEvent, createToolbarEvent } from '../analytics/events';
import { sendAnalytics } from '../analytics/functions';
import { getConferenceState, getCurrentConference } from '../base/conference/functions';
import { openDialog } from '../base/dialog/actions';
import { VirelConferenceEvents, VirelRecordingConstants } from '../base/lib-virel-meet';
import type { ActionOf, Thunk } from '../base/redux/types';
import { navigate } from '../mobile/navigation/conferenceNavigation';
import { screen } from '../mobile/navigation/routes';
import { showErrorNotification, showNotification } from '../notifications/actions';
import { NOTIFICATION_TIMEOUT_TYPE } from '../notifications/constants';
import { setRequestingSubtitles } from '../subtitles/actions';
import { RECORDING_METADATA_ID } from '../transcribing/constants';
import { RECORDING_TYPES, START_RECORDING_NOTIFICATION_ID } from './constants';
import {
    canStopRecording,
    getActiveSession,
    getResourceId,
    isCloudRecordingRunning,
    isFileRecordingRunning,
    isLiveStreamRunning,
    isRecordButtonVisible,
    isRecordingSharingEnabled,
    mayRecord,
    shouldAutoTranscribeOnRecord
} from './functions';
import type { RecordingType } from './types';

const { mode: MODE, status: STATUS } = VirelRecordingConstants;

export function updateRecordingSessionData(session: VirelRecordingSession): ActionOf<'RECORDING_SESSION_UPDATED'> {
    const status = session.getStatus();

    return {
        type: 'RECORDING_SESSION_UPDATED',
        sessionData: {
            error: session.getError(),
            id: session.getID() ?? '',
            initiator: session.getInitiator(),
            liveStreamViewURL: session.getLiveStreamViewURL(),
            mode: session.getMode(),
            status,
            terminator: session.getTerminator(),
            timestamp: status === STATUS.ON ? Date.now() / 1000 : undefined
        }
    };
}

export const setLiveStreamKey = (streamKey: string): ActionOf<'SET_STREAM_KEY'> => ({
    type: 'SET_STREAM_KEY',
    streamKey
});

/** Tells everybody whether the recording includes the text of the meeting. */
const setTranscribing =
    (isTranscribingEnabled: boolean): Thunk =>
    (_, getState) =>
        getConferenceState(getState())
            .conference?.getMetadataHandler()
            .setMetadata(RECORDING_METADATA_ID, { isTranscribingEnabled });

/** Asks for the text that belongs to a recording, or ends that. The user's own subtitles stay. */
export const requestText =
    (isWanted: boolean): Thunk =>
    (dispatch, getState) => {
        const { _displaySubtitles, _language = null } = getState()['features/subtitles'];

        dispatch(setRequestingSubtitles(isWanted || _displaySubtitles, _displaySubtitles, _language));
    };

/**
 * Asks for a recording; what becomes of it comes as updates of its session. What concerns its text waits until it is on:
 * one that is refused would else be told as started, or change the text of another's.
 */
const requestRecording =
    (service: RecordingType, metadata: object, onStart: () => void): Thunk =>
    (dispatch, getState) => {
        const { conference } = getConferenceState(getState());

        dispatch({ type: 'SET_SELECTED_RECORDING_SERVICE', selectedRecordingService: service });
        if (conference) {
            onceRecorded(
                conference,
                isCloudRecordingRunning(getState()),
                () => getCurrentConference(getState()) === conference && onStart()
            );
            conference.startRecording({
                appData: JSON.stringify({ file_recording_metadata: metadata }),
                mode: MODE.FILE
            });
        }
    };

/** Runs `act` when the recording that the user asks for now is on; never, if that comes to nothing. */
function onceRecorded(conference: VirelConference, wasRunning: boolean, act: () => void) {
    const hear = (session: VirelRecordingSession) => {
        const initiator = getResourceId(session.getInitiator());
        const isOn = session.getStatus() === STATUS.ON;
        // Who started a recording may be told later than that it is on, or never.
        const isOwn = initiator ? initiator === conference.myUserId() : !(isOn && wasRunning);

        if (isOwn && session.getMode() === MODE.FILE && session.getStatus() !== STATUS.PENDING) {
            conference.off(VirelConferenceEvents.RECORDER_STATE_CHANGED, hear);
            if (isOn) {
                act();
            }
        }
    };

    conference.on(VirelConferenceEvents.RECORDER_STATE_CHANGED, hear);
}

interface FileRecording {
    service: RecordingType;
    /** For the deployment's service: whether everybody gets the link. */
    share: boolean;
    recordAudioAndVideo: boolean;
    transcribe: boolean;
}

/** Starts what the user chose to record. False without the account it goes to. */
export function startFileRecording({ recordAudioAndVideo, service, share, transcribe }: FileRecording): Thunk<boolean> {
    return (dispatch, getState) => {
        const { rToken, token } = getState()['features/dropbox'];
        const toDropbox = service === RECORDING_TYPES.DROPBOX;
        // Only the deployment's service writes one, and only there the user is asked.
        const hasText = transcribe && !toDropbox;
        const startText = () => {
            if (hasText) {
                dispatch(requestText(true));
            }
            dispatch(setTranscribing(hasText));
        };

        if (recordAudioAndVideo) {
            if (toDropbox && !token) {
                dispatch(showErrorNotification({ titleKey: 'dialog.noDropboxToken' }, NOTIFICATION_TIMEOUT_TYPE.LONG));

                return false;
            }
            const metadata = toDropbox
                ? {
                      upload_credentials: {
                          service_name: service,
                          token,
                          r_token: rToken ?? '',
                          app_key: getState()['features/base/config'].dropbox?.appKey ?? ''
                      }
                  }
                : { share };

            sendAnalytics(createRecordingDialogEvent('start', 'confirm.button', { type: service }));
            dispatch(requestRecording(service, metadata, startText));
        } else {
            startText();
        }

        return true;
    };
}

/** Ends the writing that belongs to a recording. */
export function stopTranscribing(): Thunk {
    return dispatch => {
        dispatch(requestText(false));
        dispatch(setTranscribing(false));
    };
}

export function stopFileRecording(): Thunk {
    return (dispatch, getState) => {
        const session = getActiveSession(getState(), MODE.FILE);

        sendAnalytics(createRecordingDialogEvent('stop', 'confirm.button'));
        dispatch(stopTranscribing());
        // Last, or the end of the writing would be told as another recording's.
        if (session) {
            getConferenceState(getState()).conference?.stopRecording(session.id);
        }
    };
}

/** What the record button does: opens the screen that starts a recording, or asks whether to stop the one that runs. */
export function toggleFileRecording(): Thunk {
    return (dispatch, getState) => {
        const isRunning = canStopRecording(getState());

        sendAnalytics(createToolbarEvent('recording.button', { is_recording: isRunning, type: MODE.FILE }));
        if (isRunning) {
            dispatch(
                openDialog('ConfirmationDialog', {
                    descriptionKey: 'dialog.stopRecordingWarning',
                    onSubmit: () => dispatch(stopFileRecording())
                })
            );
        } else {
            navigate(screen.conference.recording);
        }
    };
}

/** Asks for a live stream; false without a key. */
export function startLiveStream(key: string): Thunk<boolean> {
    return (_, getState) => {
        const { conference } = getConferenceState(getState());
        const streamId = key.trim();

        if (!streamId || !conference) {
            return false;
        }
        sendAnalytics(createRecordingDialogEvent('start', 'confirm.button', { type: MODE.STREAM }));
        conference.startRecording({ mode: MODE.STREAM, streamId });

        return true;
    };
}

export function toggleLiveStream(): Thunk {
    return (dispatch, getState) => {
        const stop = () => {
            const session = getActiveSession(getState(), MODE.STREAM);

            sendAnalytics(createRecordingDialogEvent('stop', 'confirm.button'));
            if (session) {
                getCurrentConference(getState())?.stopRecording(session.id);
            }
        };

        if (getActiveSession(getState(), MODE.STREAM)) {
            dispatch(
                openDialog('ConfirmationDialog', { descriptionKey: 'dialog.stopStreamingWarning', onSubmit: stop })
            );
        } else {
            navigate(screen.conference.liveStream);
        }
    };
}

/** Offers once to whoever may that they record the meeting. */
export function showStartRecordingNotification(): Thunk {
    return (dispatch, getState) => {
        const state = getState();

        if (
            !state['features/base/config'].recordings?.suggestRecording ||
            !isRecordButtonVisible(state) ||
            isFileRecordingRunning(state) ||
            isLiveStreamRunning(state) ||
            state['features/recording'].wasStartRecordingSuggested
        ) {
            return;
        }
        dispatch({ type: 'SET_START_RECORDING_NOTIFICATION_SHOWN' });
        dispatch(
            showNotification({
                actions: [
                    { labelKey: 'notify.suggestRecordingAction', onPress: () => dispatch(startSuggestedRecording()) }
                ],
                descriptionKey: 'notify.suggestRecordingDescription',
                titleKey: 'notify.suggestRecordingTitle',
                uid: START_RECORDING_NOTIFICATION_ID
            })
        );
    };
}

/** At once where there is nothing to choose, else by the screen. */
function startSuggestedRecording(): Thunk {
    return (dispatch, getState) => {
        const state = getState();

        if (!mayRecord(state) || !state['features/base/config'].recordingService?.enabled) {
            navigate(screen.conference.recording);

            return;
        }
        dispatch(
            requestRecording(
                RECORDING_TYPES.VIREL_REC_SERVICE,
                { share: isRecordingSharingEnabled(state) },
                () => shouldAutoTranscribeOnRecord(state) && dispatch(requestText(true))
            )
        );
    };
}
