/*
 * Turns what happens to recordings into notices, sounds, analytics and requests for text. The
 * conference's recorder events become session updates, and each update that passes through the
 * middleware is compared with the session stored before it. The observers cover what no session
 * update tells: recordings on other devices, a text without a file, and the end of a meeting. They
 * also clear sessions that are over and keep the request for text in step with the recording.
 */
import type { VirelConference } from 'lib-virel-meet';

import { createRecordingEvent } from '../analytics/events';
import { sendAnalytics } from '../analytics/functions';
import { getConferenceState, getCurrentConference, observeCurrentConference } from '../base/conference/functions';
import { VirelConferenceEvents, VirelRecordingConstants } from '../base/lib-virel-meet';
import { participantUpdated } from '../base/participants/actions';
import { getLocalParticipant, getParticipantById, getParticipantDisplayName } from '../base/participants/functions';
import { hearProperty, isTrue } from '../base/participants/properties';
import { observe } from '../base/redux/functions';
import type { Middleware, Observer, Store } from '../base/redux/types';
import { playSound, stopSound } from '../base/sounds/actions';
import { hideNotification, showNotification } from '../notifications/actions';
import { LOCAL_RECORDING_NOTIFICATION_ID, NOTIFICATION_TIMEOUT_TYPE } from '../notifications/constants';
import { isRecorderTranscriptionsRunning, isTextRecorded } from '../transcribing/functions';
import { requestText, showStartRecordingNotification, stopTranscribing, updateRecordingSessionData } from './actions';
import { START_RECORDING_NOTIFICATION_ID } from './constants';
import { getSessionById, isBeingRecorded, isCloudRecordingRunning, isLiveStreamRunning, mayRecord } from './functions';
import {
    hidePendingRecordingNotification,
    showPendingRecordingNotification,
    showRecordingError,
    showRecordingLimitNotification,
    showStartedRecordingNotification,
    showStoppedRecordingNotification,
    showTranscriptionNotification
} from './notices';
import { compareSessions } from './sessionChange';
import type { RecordingSessionData } from './types';

const { mode: MODE, status: STATUS } = VirelRecordingConstants;

export const middleware: Middleware = store => next => action => {
    const { dispatch, getState } = store;

    switch (action.type) {
        // Listening begins while the meeting is still being joined and before the action goes on,
        // so a recorder state that arrives ahead of CONFERENCE_JOINED is not missed.
        case 'CONFERENCE_JOIN_IN_PROGRESS':
            followSessions(action.conference, store);
            break;
        case 'CONFERENCE_JOINED': {
            // The action goes on first, so that the suggestion to record is decided on the state
            // after joining.
            const result = next(action);

            dispatch(showStartRecordingNotification());

            return result;
        }
        case 'PARTICIPANT_UPDATED': {
            const result = next(action);

            // Any update of the local participant that carries the moderator role counts, even if
            // the role was the same before, so the suggestion may be dispatched more than once in
            // a meeting.
            if (
                action.participant.id === getLocalParticipant(getState())?.id &&
                action.participant.role === 'moderator'
            ) {
                dispatch(showStartRecordingNotification());
            }

            return result;
        }
        case 'RECORDING_SESSION_UPDATED': {
            // Has to be read before the action goes on. Afterwards the state holds the new data,
            // and the session would be compared with itself.
            const previous = getSessionById(getState(), action.sessionData.id);
            const result = next(action);

            tellChange(store, previous, action.sessionData);

            return result;
        }
    }

    return next(action);
};

function followSessions(conference: VirelConference, { dispatch, getState }: Store) {
    conference.on(VirelConferenceEvents.RECORDER_STATE_CHANGED, session => {
        const error = session.getError();

        // What a meeting still has to say after its end would be told in the next one.
        if (getCurrentConference(getState()) !== conference) {
            return;
        }
        // An error may come without an id. It is still shown below, but there is no session to
        // store.
        if (session.getID()) {
            dispatch(updateRecordingSessionData(session));
        }
        if (error) {
            dispatch(showRecordingError(session.getMode(), error));
            // The text of a recording that broke off would look like another one.
            if (
                session.getID() &&
                session.getMode() === MODE.FILE &&
                mayRecord(getState()) &&
                !isCloudRecordingRunning(getState())
            ) {
                // The failed session is already stored by the update above, so the check for a
                // running recording sees its new status. If another one is pending or on, as when
                // a second start is refused, its text goes on.
                dispatch(stopTranscribing());
            }
        }
    });
}

/**
 * Carries out what compareSessions decides about a step from the previous data to the new. The
 * previous data is undefined when a session is heard of for the first time.
 */
function tellChange(
    { dispatch, getState }: Store,
    previous: RecordingSessionData | undefined,
    session: RecordingSessionData
) {
    const { iAmRecorder, iAmSipGateway, recordingLimit } = getState()['features/base/config'];
    const { mode } = session;

    // A client that is the recorder tells nothing: no notice, no sound, no analytics. One that is
    // a SIP gateway as well goes on.
    if (iAmRecorder && !iAmSipGateway) {
        return;
    }
    // The time is handed over in seconds, while Date.now() counts milliseconds: 5000 becomes 5.
    const { event, notice, plays, stops } = compareSessions(previous, session, {
        isLimited: Boolean(recordingLimit),
        isTranscribed: isRecorderTranscriptionsRunning(getState()),
        now: Date.now() / 1000
    });

    // Must come before the new notice. Started and stopped notices share the id of the pending
    // one, so hiding it afterwards would remove them. A step without such a notice needs it too,
    // or "pending" would stay.
    if (previous?.status === STATUS.PENDING) {
        dispatch(hidePendingRecordingNotification(mode));
    }
    switch (notice) {
        case 'pending':
            dispatch(showPendingRecordingNotification(mode));
            // Once something is being started, the suggestion to record has no more use.
            dispatch(hideNotification(START_RECORDING_NOTIFICATION_ID));
            break;
        case 'started':
            dispatch(showStartedRecordingNotification(session));
            break;
        case 'limited':
            dispatch(showRecordingLimitNotification(mode));
            break;
        case 'stopped':
            dispatch(showStoppedRecordingNotification(session));
            break;
    }
    if (event) {
        sendAnalytics(createRecordingEvent(event.action, mode, event.duration));
    }
    if (stops) {
        dispatch(stopSound(stops));
    }
    if (plays) {
        dispatch(playSound(plays));
    }
}

export const observers: Observer[] = [
    hearProperty('localRecording', ({ conference, id, value }, { dispatch, getState }) => {
        // An unknown participant or a missing flag counts as not recording, and a repeated value
        // is dropped as well.
        const recording = isTrue(value);

        // Whoever stopped before we came still says so.
        if (Boolean(getParticipantById(getState(), id)?.localRecording) === recording) {
            return;
        }
        const name = getParticipantDisplayName(getState(), id);

        // Stores the value that the check above reads next time. Without it, a repeated value
        // would be told again.
        dispatch(participantUpdated({ conference, id, localRecording: recording }));
        dispatch(
            showNotification(
                {
                    titleKey: 'notify.somebody',
                    title: name,
                    descriptionKey: recording ? 'notify.localRecordingStarted' : 'notify.localRecordingStopped',
                    descriptionArguments: { name },
                    uid: LOCAL_RECORDING_NOTIFICATION_ID
                },
                NOTIFICATION_TIMEOUT_TYPE.MEDIUM
            )
        );
        dispatch(playSound(recording ? 'RECORDING_ON_SOUND' : 'RECORDING_OFF_SOUND'));
    }),

    observeCurrentConference((conference, { dispatch }) => {
        // Otherwise the sessions of the meeting just left would still show in the next one.
        if (!conference) {
            dispatch({ type: 'CLEAR_RECORDING_SESSIONS' });
        }
    }),

    // One that is over would still be told of in place of what begins now: a text alone, or a recording on a device.
    observe(isBeingRecorded, (isRecorded, { dispatch, getState }) => {
        // This also turns true for a recording to a file. Its session is then in the list and must
        // stay there, as must that of a running live stream.
        if (isRecorded && !isCloudRecordingRunning(getState()) && !isLiveStreamRunning(getState())) {
            dispatch({ type: 'CLEAR_RECORDING_SESSIONS' });
        }
    }),

    // It would end when whoever asked for it leaves, though the recording goes on.
    observe(
        state => isRecorderTranscriptionsRunning(state) && mayRecord(state),
        (keepsText, { dispatch }) => {
            // Each client that may stop the recording asks for the text itself, so it doesn't hang
            // on one participant. Nothing is withdrawn here when the condition ends; the next
            // observer does that.
            if (keepsText) {
                dispatch(requestText(true));
            }
        }
    ),

    // Whoever asked for the text of a recording may not be the one who stops it.
    observe(
        state => isCloudRecordingRunning(state) || isTextRecorded(state),
        (isRunning, { dispatch, getState }) => {
            const { _displaySubtitles, _requestingSubtitles } = getState()['features/subtitles'];

            // Somebody who reads subtitles still needs the request, so it is withdrawn only where
            // none are displayed.
            if (!isRunning && _requestingSubtitles && !_displaySubtitles) {
                dispatch(requestText(false));
            }
        }
    ),

    // A recording to a file tells of itself.
    observe(isRecorderTranscriptionsRunning, (isRunning, { dispatch, getState }, before) => {
        const { sessionDatas } = getState()['features/recording'];

        // The first call has no earlier value and so no change to tell, and without a conference
        // there is nobody to tell it in. A file session that is only pending doesn't silence the
        // notice.
        if (
            before === undefined ||
            !getConferenceState(getState()).conference ||
            sessionDatas.some(session => session.mode === MODE.FILE && session.status === STATUS.ON)
        ) {
            return;
        }
        dispatch(showTranscriptionNotification(isRunning));
        dispatch(playSound(isRunning ? 'RECORDING_ON_SOUND' : 'RECORDING_OFF_SOUND'));
    })
];
