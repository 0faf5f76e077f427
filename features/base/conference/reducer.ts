/*
 * Keeps what the client knows of its conference and room. A conference moves between fields:
 * `joining` when it is about to join, `conference` once it is in, and after a failure the field
 * for what it waits for, if anything. Failures, interruptions and lock changes are compared by
 * identity with the conference held, so that another one's events don't disturb it. `outcome`
 * stays from a failure or removal until a new attempt, a new room or a new configuration clears
 * it.
 */
import type { VirelConference } from 'lib-virel-meet';
import { assign, set } from '../redux/functions';
import type { Action, ActionOf } from '../redux/types';
import { LOCKED_LOCALLY, LOCKED_REMOTELY } from './constants';
import { isRoomValid } from './functions';
import type { ConferenceState } from './types';

export function reducer(state: ConferenceState = {}, action: Action): ConferenceState {
    switch (action.type) {
        case 'APP_WILL_UNMOUNT':
        case 'SET_LOCATION_URL':
            return set(state, 'room', undefined);
        case 'AUTH_STATUS_CHANGED':
            return assign(state, { authEnabled: action.authEnabled, authLogin: action.authLogin });
        case 'CONFERENCE_FAILED':
            return conferenceFailed(state, action);
        case 'CONFERENCE_INTERRUPTED':
            // The field is either true or unset; false is never stored.
            return action.conference === state.conference
                ? set(state, 'isInterrupted', action.isInterrupted || undefined)
                : state;
        case 'CONFERENCE_JOINED':
            return conferenceJoined(state, action.conference);
        case 'CONFERENCE_LEFT':
            return conferenceGone(state, action.conference);
        case 'CONFERENCE_LOCAL_SUBJECT_CHANGED':
            return set(state, 'localSubject', action.localSubject);
        case 'CONFERENCE_SUBJECT_CHANGED':
            return set(state, 'subject', action.subject);
        case 'CONFERENCE_TIMESTAMP_CHANGED':
            return set(state, 'conferenceTimestamp', action.conferenceTimestamp);
        case 'CONFERENCE_WILL_JOIN':
            return assign(state, { joining: action.conference, outcome: undefined });
        case 'CONFERENCE_WILL_LEAVE': {
            const { conference } = action;
            const wasIn = conference && (conference === state.joining || conference === state.conference);

            // `wasIn` is read from the old state, before the fields are emptied, and `leaving` is
            // set after `conferenceGone`, which would otherwise clear it too. A conference that
            // only waited, say in `membersOnly`, is let go without passing through `leaving`.
            return assign(conferenceGone(state, conference), wasIn ? { leaving: conference } : {});
        }
        case 'CONFIG_WILL_LOAD':
            return set(state, 'outcome', undefined);
        // The conference fields aren't touched here; the outcome arrives already decided in the
        // action.
        case 'CONNECTION_FAILED':
        case 'KICKED_OUT':
            return set(state, 'outcome', action.outcome);
        case 'CONNECTION_WILL_CONNECT':
            return assign(state, { authRequired: undefined, outcome: undefined });
        case 'LOCK_STATE_CHANGED':
            return lockStateChanged(state, action);
        case 'SET_FOLLOW_ME':
            return set(state, 'followMeEnabled', action.enabled);
        case 'SET_OBFUSCATED_ROOM':
            return assign(state, {
                obfuscatedRoom: action.obfuscatedRoom,
                obfuscatedRoomSource: action.obfuscatedRoomSource
            });
        case 'SET_PASSWORD':
            return setPassword(state, action);
        case 'SET_PENDING_SUBJECT_CHANGE':
            return set(state, 'pendingSubjectChange', action.subject);
        // An invalid name leaves no room. The fields that hold a conference stay as they are,
        // since they are emptied by its own leave or failure.
        case 'SET_ROOM':
            // The last meeting's subject must not name the next one, nor its moderators decide there, nor its lock show.
            return assign(state, {
                followMeEnabled: undefined,
                locked: undefined,
                outcome: undefined,
                password: undefined,
                room: isRoomValid(action.room) ? action.room : undefined,
                startAudioMutedPolicy: undefined,
                startReactionsMuted: undefined,
                startVideoMutedPolicy: undefined,
                subject: undefined
            });
        case 'SET_START_MUTED_POLICY':
            return assign(state, {
                startAudioMutedPolicy: action.startAudioMutedPolicy,
                startVideoMutedPolicy: action.startVideoMutedPolicy
            });
        case 'SET_START_REACTIONS_MUTED':
            return set(state, 'startReactionsMuted', action.muted);
        case 'UPDATE_CONFERENCE_METADATA':
            return set(state, 'metadata', action.metadata);
        default:
            return state;
    }
}

/** The conference goes to the field that says what it waits for, or to none when nothing can help it. */
function conferenceFailed(
    state: ConferenceState,
    { conference, outcome }: ActionOf<'CONFERENCE_FAILED'>
): ConferenceState {
    // With neither field filled, a failure is accepted from whichever conference reports it, such
    // as one that already waits in `membersOnly`. While one is held, the failure of another
    // changes nothing.
    const current = state.conference ?? state.joining;

    if (current && current !== conference) {
        return state;
    }
    const needsPassword = outcome.next === 'password';
    const untilHost = outcome.next === 'lobbyUntilHost';

    // The waiting fields are all written together, so at most one of them holds the conference
    // afterwards. For example, `lobbyUntilHost` fills `membersOnly` and sets
    // `lobbyWaitingForHost`, `password` fills `passwordRequired` and marks the room as locked
    // remotely, and `countdown` fills none. The old password goes in every case.
    return assign(state, {
        authRequired: outcome.next === 'waitForHost' ? conference : undefined,
        conference: undefined,
        e2eeSupported: undefined,
        isInterrupted: undefined,
        joining: undefined,
        leaving: undefined,
        lobbyWaitingForHost: untilHost || undefined,
        locked: needsPassword ? LOCKED_REMOTELY : undefined,
        membersOnly: untilHost || outcome.next === 'lobby' ? conference : undefined,
        outcome,
        password: undefined,
        passwordRequired: needsPassword ? conference : undefined
    });
}

/** All rooms of a meeting have one lock, and who set it is known in each. */
const conferenceJoined = (state: ConferenceState, conference: VirelConference): ConferenceState =>
    assign(state, {
        authRequired: undefined,
        conference,
        e2eeSupported: conference.isE2EESupported(),
        joining: undefined,
        leaving: undefined,
        lobbyWaitingForHost: undefined,
        locked: conference.room.locked ? (state.locked ?? LOCKED_REMOTELY) : undefined,
        membersOnly: undefined,
        password: conference.room.locked ? state.password : undefined,
        passwordRequired: undefined
    });

/**
 * A new field of the state that can hold a conference belongs in this list, or a conference that
 * was left would stay in it.
 */
const HOLDING_FIELDS = ['authRequired', 'conference', 'joining', 'leaving', 'membersOnly', 'passwordRequired'] as const;

/** Lets go of a conference that is left. */
function conferenceGone(state: ConferenceState, conference?: VirelConference): ConferenceState {
    const gone: Partial<ConferenceState> = {};

    for (const field of HOLDING_FIELDS) {
        // Several fields can match at once, such as `conference` and `leaving`. When no conference
        // is given, the empty fields match, so none that is held is let go.
        if (state[field] === conference) {
            gone[field] = undefined;
        }
    }
    // `in` asks whether the key was set above; its value is undefined either way.
    if ('conference' in gone || 'joining' in gone || 'passwordRequired' in gone) {
        gone.isInterrupted = undefined;
    }

    return assign(state, gone);
}

/**
 * A lock that was set here stays marked as local when the conference reports it, because a known
 * value wins over `LOCKED_REMOTELY`. Unlocking also forgets the password.
 */
function lockStateChanged(
    state: ConferenceState,
    { conference, locked }: ActionOf<'LOCK_STATE_CHANGED'>
): ConferenceState {
    if (conference !== state.conference) {
        return state;
    }

    return locked
        ? set(state, 'locked', state.locked ?? LOCKED_REMOTELY)
        : assign(state, { locked: undefined, password: undefined });
}

/**
 * `method` tells by identity what the password is for, so the conference's own function has to be
 * passed; a bound or wrapped copy matches neither case and changes nothing.
 */
function setPassword(
    state: ConferenceState,
    { conference, method, password }: ActionOf<'SET_PASSWORD'>
): ConferenceState {
    switch (method) {
        case conference.join:
            // A password needed to get in means that somebody else locked the room. A conference
            // that is already joined isn't put back into `joining`.
            return assign(state, {
                joining: state.conference ? state.joining : conference,
                locked: LOCKED_REMOTELY,
                password
            });
        case conference.lock:
            // Locking with an empty or absent password means unlocking.
            return assign(state, { locked: password ? LOCKED_LOCALLY : undefined, password });
        default:
            return state;
    }
}
