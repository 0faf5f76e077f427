import type { Metadata, VirelConference, VirelParticipant } from 'lib-virel-meet';

import type { Action, Thunk } from '../redux/types';
import { getConferenceState, getCurrentConference } from './functions';
import { logger } from './logger';
import { getOutcome, getOutcomeOfRemoval } from './outcome';
import type { PasswordMethod } from './types';

export const authStatusChanged = (authEnabled: boolean, authLogin?: string): Action => ({
    type: 'AUTH_STATUS_CHANGED',
    authEnabled,
    authLogin
});

export function conferenceFailed(conference: VirelConference, name: string, ...params: unknown[]): Thunk {
    return (dispatch, getState) => {
        const error = { name, params };

        dispatch({ type: 'CONFERENCE_FAILED', conference, error, outcome: getOutcome(error, getState()) });
    };
}

export const conferenceJoined = (conference: VirelConference): Action => ({ type: 'CONFERENCE_JOINED', conference });

export const conferenceJoinInProgress = (conference: VirelConference): Action => ({
    type: 'CONFERENCE_JOIN_IN_PROGRESS',
    conference
});

export const conferenceLeft = (conference?: VirelConference): Action => ({ type: 'CONFERENCE_LEFT', conference });

export const conferenceWillJoin = (conference: VirelConference): Action => ({
    type: 'CONFERENCE_WILL_JOIN',
    conference
});

/** With `isRedirect` the user stays in the meeting and only changes between visitor and participant. */
export const conferenceWillLeave = (conference?: VirelConference, isRedirect?: boolean): Action => ({
    type: 'CONFERENCE_WILL_LEAVE',
    conference,
    isRedirect
});

export const conferenceSubjectChanged = (subject: string): Action => ({ type: 'CONFERENCE_SUBJECT_CHANGED', subject });

export const conferenceTimestampChanged = (conferenceTimestamp: number): Action => ({
    type: 'CONFERENCE_TIMESTAMP_CHANGED',
    conferenceTimestamp
});

export const conferenceOutInvite = (roomName?: string): Action => ({ type: 'EXTERNAL_INVITATION', roomName });

export const newJwtUserJoined = (jwtId: string): Action => ({ type: 'NEW_JWT_USER_JOINED', jwtId });

export const e2eRttChanged = (participant: VirelParticipant, rtt: number): Action => ({
    type: 'E2E_RTT_CHANGED',
    e2eRtt: { rtt, participant }
});

export const kickedOut =
    (conference: VirelConference, by?: VirelParticipant): Thunk =>
    (dispatch, getState) => {
        dispatch({ type: 'KICKED_OUT', conference, outcome: getOutcomeOfRemoval(by, getState()) });
    };

export const lockStateChanged = (conference: VirelConference, locked: boolean): Action => ({
    type: 'LOCK_STATE_CHANGED',
    conference,
    locked
});

export const onStartMutedPolicyChanged = (audio: boolean, video: boolean): Action => ({
    type: 'SET_START_MUTED_POLICY',
    startAudioMutedPolicy: audio,
    startVideoMutedPolicy: video
});

export const setFollowMe = (enabled: boolean): Action => ({ type: 'SET_FOLLOW_ME', enabled });

export const setLocalSubject = (localSubject: string): Action => ({
    type: 'CONFERENCE_LOCAL_SUBJECT_CHANGED',
    localSubject
});

export const setRoom = (room?: string): Action => ({ type: 'SET_ROOM', room });

export const setStartReactionsMuted = (muted: boolean, updateBackend = false): Action => ({
    type: 'SET_START_REACTIONS_MUTED',
    muted,
    updateBackend
});

export const updateConferenceMetadata = (metadata: Metadata | null): Action => ({
    type: 'UPDATE_CONFERENCE_METADATA',
    metadata
});

const leaves = new WeakMap<VirelConference, Promise<void>>();
let everyLeave: Promise<unknown> = Promise.resolve();

/** Settles when no conference is being left any more; from one meeting to the next there may be two. */
export const allLeft = () => everyLeave;

/**
 * Leaves a conference, whoever else asks for the same: there is one leave for each. It settles once the conference is
 * left and never rejects; where the library refuses, the state is told in its place.
 */
export function leaveOnce(conference: VirelConference, reason?: string): Thunk<Promise<void>> {
    return dispatch => {
        const leave = async () => {
            try {
                await conference.leave(reason);
            } catch (error) {
                logger.info('VirelConference.leave() rejected with:', error);
                dispatch(conferenceLeft(conference));
            }
        };

        if (!leaves.has(conference)) {
            leaves.set(conference, leave());
            everyLeave = Promise.all([everyLeave, leaves.get(conference)]);
        }

        return leaves.get(conference)!;
    };
}

/** Ends the meeting for everybody. */
export function endConference(): Thunk {
    return (_, getState) => getConferenceState(getState()).conference?.end();
}

/**
 * Gives a password: to a conference that asks for it, with its `join`, or to the room the user is in, with its `lock`.
 */
export function setPassword(
    conference: VirelConference | undefined,
    method: PasswordMethod | undefined,
    password?: string
): Thunk<Promise<void> | undefined> {
    return (dispatch, getState) => {
        if (conference && method === conference.join) {
            dispatch({ type: 'SET_PASSWORD', conference, method, password });

            const state = getConferenceState(getState());

            if (state.password === password && !state.conference) {
                conference.join(password);
            }
        } else if (conference && method === conference.lock) {
            if (conference !== getConferenceState(getState()).conference) {
                return Promise.reject(new Error('Only the current conference can be locked'));
            }

            const tell = (action: Action) => {
                // What a room answers to whoever has left it doesn't concern the next one.
                if (conference === getConferenceState(getState()).conference) {
                    dispatch(action);
                }
            };

            return conference.lock(password ?? '').then(
                () => tell({ type: 'SET_PASSWORD', conference, method, password }),
                error => tell({ type: 'SET_PASSWORD_FAILED', error })
            );
        }
    };
}

/** Names the meeting: at once when the user is in it, else after joining. */
export function setSubject(subject?: string): Thunk {
    return (dispatch, getState) => {
        const { conference } = getConferenceState(getState());

        if (conference) {
            conference.setSubject(subject || '');
        } else {
            dispatch({ type: 'SET_PENDING_SUBJECT_CHANGE', subject });
        }
    };
}

/** Whether people who join from now on start muted. */
export function setStartMutedPolicy(audio: boolean, video: boolean): Thunk {
    return (dispatch, getState) => {
        getCurrentConference(getState())?.setStartMutedPolicy({ audio, video });
        dispatch(onStartMutedPolicyChanged(audio, video));
    };
}
