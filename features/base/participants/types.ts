import type { SourceInfo, VirelConference } from 'lib-virel-meet';

import type { Icon } from '../icons/types';

import type { FakeParticipant, PARTICIPANT_ROLE } from './constants';
import type { OrderedMap } from './OrderedMap';

export type ParticipantRole = (typeof PARTICIPANT_ROLE)[keyof typeof PARTICIPANT_ROLE];
export type FakeParticipantKind = (typeof FakeParticipant)[keyof typeof FakeParticipant];

/** Media type to source name to what the library tells about the source. */
export type ParticipantSources = Map<string, Map<string, SourceInfo>>;

export interface Participant {
    id: string;
    name?: string;
    email?: string;
    avatarURL?: string;
    /** The first of the possible avatar addresses that was found to load. */
    loadableAvatarUrl?: string | Icon;
    loadableAvatarUrlUseCORS?: boolean;
    role: ParticipantRole;
    local: boolean;
    pinned: boolean;
    dominantSpeaker: boolean;
    presence?: string;
    botType?: string;
    /** Takes the place of an earlier connection of the same user. */
    isReplacing?: boolean;
    fakeParticipant?: FakeParticipantKind;
    sources?: ParticipantSources;
    /** Never kept for the local participant, who outlives conferences. */
    conference?: VirelConference;
    /** The id of the token's user; local participant only. */
    jwtId?: string;
    features?: Record<string, string | boolean | undefined>;
    e2eeEnabled?: boolean;
    e2eeSupported?: boolean;
    isSepwick?: boolean;
    /** Milliseconds since the epoch; 0 once lowered. */
    raisedHandTimestamp?: number;
    localRecording?: boolean;
    region?: string;
}

export interface RaisedHandEntry {
    id: string;
    raisedHandTimestamp: number;
}

export interface ParticipantsState {
    local?: Participant;
    localScreenShare?: Participant;
    /** All that the user has had, the present one last: each new line to the deployment brings another. */
    ownIds: readonly string[];
    /** Everybody else, virtual participants too, in order of joining. */
    remote: OrderedMap<Participant>;
    /** Shared video and whiteboard. */
    fakeParticipants: OrderedMap<Participant>;
    /** Everybody else by name: the id and the name that the order goes by. */
    sortedRemoteParticipants: OrderedMap<string>;
    sortedRemoteVirtualScreenshareParticipants: OrderedMap<string>;
    /** The screens that others share, by source name, as they announce them. */
    announcedScreenshares: readonly string[];
    dominantSpeaker?: string;
    /** The dominant speaker and those before, the latest first; never the local participant. */
    speakersList: readonly string[];
    pinnedParticipant?: string;
    raisedHandsQueue: RaisedHandEntry[];
    /** Names that the host gave. */
    aliasNameList: Record<string, string>;
    /** Orders people without a name; the configuration may set it. */
    defaultRemoteName: string;
    numberOfNonModeratorParticipants: number;
    numberOfParticipantsDisabledE2EE: number;
    numberOfParticipantsNotSupportingE2EE: number;
}

declare module '../redux/types' {
    interface RootState {
        'features/base/participants': ParticipantsState;
    }
    interface Actions {
        DOMINANT_SPEAKER_CHANGED: {
            participant: { conference?: VirelConference; id: string; previousSpeakers?: string[]; silence?: boolean };
        };
        PARTICIPANT_ID_CHANGED: { conference?: VirelConference; newValue: string; oldValue: string };
        PARTICIPANT_JOINED: { participant: Partial<Participant> & { id: string } };
        PARTICIPANT_LEFT: {
            participant: {
                conference?: VirelConference;
                fakeParticipant?: FakeParticipantKind;
                id: string;
                isReplaced?: boolean;
            };
        };
        PARTICIPANT_SOURCES_UPDATED: { participant: { id: string; sources: ParticipantSources } };
        PARTICIPANT_UPDATED: { participant: Partial<Participant> & { id: string } };
        PIN_PARTICIPANT: { participant: { id?: string } };
        HIDDEN_PARTICIPANT_JOINED: { id: string; displayName?: string };
        HIDDEN_PARTICIPANT_LEFT: { id: string };
        SET_LOADABLE_AVATAR_URL: {
            participant: { id: string; loadableAvatarUrl: string | Icon; loadableAvatarUrlUseCORS: boolean };
        };
        SCREENSHARE_PARTICIPANT_NAME_CHANGED: { id: string; name: string };
        RAISE_HAND_CLEAR: {};
        RAISE_HAND_UPDATED: { participant: RaisedHandEntry };
        LOCAL_PARTICIPANT_AUDIO_LEVEL_CHANGED: { level: number };
        SET_PARTICIPANT_ALIAS_NAME: { name: string; id: string };
    }
}
