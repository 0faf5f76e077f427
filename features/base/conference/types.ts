import type { Metadata, VirelConference, VirelParticipant } from 'lib-virel-meet';

import type { LOCKED_LOCALLY, LOCKED_REMOTELY } from './constants';
import type { Outcome } from './outcome';

type RoomLock = typeof LOCKED_LOCALLY | typeof LOCKED_REMOTELY;

/** Why a conference failed. */
export interface ConferenceFailure {
    /** One of `VirelConferenceErrors`, or of `VirelConnectionErrors` when its connection failed. */
    readonly name: string;
    readonly params: readonly any[];
}

/**
 * A conference is held in one of the fields that say what it is waiting for, and beside it in `leaving` once its
 * leave was announced.
 */
export interface ConferenceState {
    authEnabled?: boolean;
    authLogin?: string;
    authRequired?: VirelConference;
    conference?: VirelConference;
    /** When the meeting began, in milliseconds since the epoch; 0 after it was left. */
    conferenceTimestamp?: number;
    e2eeSupported?: boolean;
    followMeEnabled?: boolean;
    /** The line is broken; the library tries to mend it. */
    isInterrupted?: boolean;
    joining?: VirelConference;
    leaving?: VirelConference;
    lobbyWaitingForHost?: boolean;
    localSubject?: string;
    locked?: RoomLock;
    membersOnly?: VirelConference;
    metadata?: Metadata | null;
    obfuscatedRoom?: string;
    obfuscatedRoomSource?: string;
    /** What follows from the last failure, until there is another attempt. */
    outcome?: Outcome;
    password?: string;
    passwordRequired?: VirelConference;
    /** A subject that waits until the conference is joined and the user may set it. */
    pendingSubjectChange?: string;
    room?: string;
    startAudioMutedPolicy?: boolean;
    startReactionsMuted?: boolean;
    startVideoMutedPolicy?: boolean;
    subject?: string;
}

/** The conference's own `join` or `lock`. */
export type PasswordMethod = VirelConference['join'] | VirelConference['lock'];

declare module '../redux/types' {
    interface RootState {
        'features/base/conference': ConferenceState;
    }
    interface Actions {
        AUTH_STATUS_CHANGED: { authEnabled: boolean; authLogin?: string };
        CONFERENCE_BLURRED: {};
        /** `outcome` says what follows. What is no way in is given up: the conference is left and the host is told. */
        CONFERENCE_FAILED: { conference: VirelConference; error: ConferenceFailure; outcome: Outcome };
        CONFERENCE_FOCUSED: {};
        CONFERENCE_INTERRUPTED: { conference: VirelConference; isInterrupted: boolean };
        CONFERENCE_JOINED: { conference: VirelConference };
        CONFERENCE_JOIN_IN_PROGRESS: { conference: VirelConference };
        CONFERENCE_LEFT: { conference?: VirelConference };
        CONFERENCE_LOCAL_SUBJECT_CHANGED: { localSubject: string };
        CONFERENCE_SUBJECT_CHANGED: { subject: string };
        CONFERENCE_TIMESTAMP_CHANGED: { conferenceTimestamp: number };
        CONFERENCE_WILL_JOIN: { conference: VirelConference };
        CONFERENCE_WILL_LEAVE: { conference?: VirelConference; isRedirect?: boolean };
        E2E_RTT_CHANGED: { e2eRtt: { rtt: number; participant: VirelParticipant } };
        /** The user asks the host to invite people from outside the meeting. */
        EXTERNAL_INVITATION: { roomName?: string };
        KICKED_OUT: { conference: VirelConference; outcome: Outcome };
        LOCK_STATE_CHANGED: { conference: VirelConference; locked: boolean };
        /** A virtual participant joined; the host is told. */
        NEW_JWT_USER_JOINED: { jwtId: string };
        SET_FOLLOW_ME: { enabled: boolean };
        SET_OBFUSCATED_ROOM: { obfuscatedRoom: string; obfuscatedRoomSource: string };
        SET_PASSWORD: { conference: VirelConference; method: PasswordMethod; password?: string };
        SET_PASSWORD_FAILED: { error: unknown };
        SET_PENDING_SUBJECT_CHANGE: { subject?: string };
        SET_ROOM: { room?: string };
        SET_START_MUTED_POLICY: { startAudioMutedPolicy: boolean; startVideoMutedPolicy: boolean };
        SET_START_REACTIONS_MUTED: { muted: boolean; updateBackend: boolean };
        UPDATE_CONFERENCE_METADATA: { metadata: Metadata | null };
    }
}
