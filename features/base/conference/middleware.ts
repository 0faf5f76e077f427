import { ACTION_PINNED, ACTION_UNPINNED, createPinnedEvent } from '../../analytics/events';
import { sendAnalytics } from '../../analytics/functions';
import { overwriteConfig } from '../config/actions';
import { disconnect } from '../connection/actions';
import { isKvormMeeting } from '../lib-virel-meet/functions';
import { PARTICIPANT_ROLE } from '../participants/constants';
import { getLocalParticipant, getPinnedParticipant } from '../participants/functions';
import type { ActionOf, Middleware, Store } from '../redux/types';
import { destroyLocalTracks } from '../tracks/actions';
import {
    authStatusChanged,
    conferenceWillLeave,
    leaveOnce,
    setLocalSubject,
    setSubject,
    updateConferenceMetadata
} from './actions';
import { explainTokenFailure, failConferencesOf, handleConferenceFailed } from './failures';
import { getConferenceState, getCurrentConference, iAmVisitor, observeCurrentConference } from './functions';
import { addLocalTracksToConference } from './localUser';

export const middleware: Middleware = store => next => action => {
    const { dispatch, getState } = store;

    switch (action.type) {
        case 'APP_WILL_UNMOUNT': {
            // Nobody could end the meeting any more, and the microphone would stay on.
            dispatch(disconnect());
            // As long as there is a meeting, what closes may open another device.
            const result = next(action);

            dispatch(destroyLocalTracks());

            return result;
        }
        case 'CONNECTION_ESTABLISHED': {
            const result = next(action);

            connectionEstablished(store);

            return result;
        }
        case 'CONNECTION_FAILED': {
            explainTokenFailure(store, action);
            const result = next(action);

            // What is opened again at once leaves its conference by itself, and the host hears of no end.
            if (action.outcome.next !== 'reload') {
                failConferencesOf(store, action);
            }

            return result;
        }
        case 'CONFERENCE_FAILED': {
            const result = next(action);

            handleConferenceFailed(store, action);

            return result;
        }
        case 'CONFERENCE_JOINED': {
            const result = next(action);

            conferenceJoined(store);

            return result;
        }
        case 'CONFERENCE_SUBJECT_CHANGED': {
            const result = next(action);

            if (getConferenceState(getState()).subject) {
                dispatch({ type: 'SET_PENDING_SUBJECT_CHANGE', subject: undefined });
            }

            return result;
        }
        case 'KICKED_OUT':
            dispatch(conferenceWillLeave(action.conference));
            dispatch(leaveOnce(action.conference));
            break;
        case 'PARTICIPANT_UPDATED': {
            const result = next(action);

            localParticipantUpdated(store, action);

            return result;
        }
        case 'PIN_PARTICIPANT':
            pinned(store, action);
            break;
        case 'SET_ROOM':
            if (action.room) {
                const { localSubject = '', subject = '' } = getState()['features/base/config'];

                dispatch(setLocalSubject(localSubject));
                dispatch(setSubject(subject));
            }
            break;
        case 'TRACK_ADDED': {
            // The conference names the track's source. Its answer takes time, in which the user may mute or hang up.
            const added = addLocalTrack(store, action);
            const result = next(action);

            return added?.then(() => result) ?? result;
        }
    }

    return next(action);
};

/** What the last conference said of itself doesn't hold for the next one. */
export const observers = [observeCurrentConference((_, { dispatch }) => dispatch(updateConferenceMetadata(null)))];

function connectionEstablished({ dispatch, getState }: Store) {
    const state = getState();

    if (state['features/base/config'].tokenAuthUrl && !isKvormMeeting(state)) {
        const email = state['features/base/jwt'].jwt && getLocalParticipant(state)?.email;

        dispatch(authStatusChanged(true, email || ''));
    }
}

function conferenceJoined({ dispatch, getState }: Store) {
    const { pendingSubjectChange } = getConferenceState(getState());

    if (pendingSubjectChange) {
        dispatch(setSubject(pendingSubjectChange));
    }
    if (!iAmVisitor(getState())) {
        dispatch(overwriteConfig({ disableFocus: false }));
    }
}

/** Takes a new name to the others, and a subject that had to wait until the user may set it. */
function localParticipantUpdated({ dispatch, getState }: Store, { participant }: ActionOf<'PARTICIPANT_UPDATED'>) {
    const { conference, pendingSubjectChange, subject } = getConferenceState(getState());
    const local = getLocalParticipant(getState());

    if (!conference || participant.id !== local?.id) {
        return;
    }
    if ('name' in participant) {
        conference.setDisplayName(local.name);
    }
    // An empty one is no wish: it must not wipe out the subject that the meeting has.
    if (participant.role === PARTICIPANT_ROLE.MODERATOR && pendingSubjectChange && pendingSubjectChange !== subject) {
        dispatch(setSubject(pendingSubjectChange));
    }
}

function pinned({ getState }: Store, { participant }: ActionOf<'PIN_PARTICIPANT'>) {
    const { conference } = getConferenceState(getState());

    if (!conference) {
        return;
    }
    const id = participant.id ?? getPinnedParticipant(getState())?.id;
    const local = id === getLocalParticipant(getState())?.id;

    sendAnalytics(
        createPinnedEvent(participant.id ? ACTION_PINNED : ACTION_UNPINNED, local || id, {
            local,
            participant_count: conference.getParticipantCount()
        })
    );
}

/** Nothing to wait for with a remote track, or outside of a conference. A track that is let go leaves by itself. */
function addLocalTrack({ getState }: Store, { track }: ActionOf<'TRACK_ADDED'>): Promise<void> | undefined {
    const conference = getCurrentConference(getState());

    return conference && track.local && track.virelTrack && !iAmVisitor(getState())
        ? addLocalTracksToConference(conference, [track.virelTrack])
        : undefined;
}
