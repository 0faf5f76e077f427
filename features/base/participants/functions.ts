import { parseSourceName } from 'lib-virel-meet';

import { i18nInstance } from '../i18n/i18next';
import { toState } from '../redux/functions';
import type { Stateful } from '../redux/types';
import { FakeParticipant, MAX_DISPLAY_NAME_LENGTH, PARTICIPANT_ROLE } from './constants';
import type { Participant, RaisedHandEntry } from './types';

type MaybeParticipant = Partial<Participant> | undefined | null;

const getParticipants = (stateful: Stateful) => toState(stateful)['features/base/participants'];

export const getLocalParticipant = (stateful: Stateful): Participant | undefined => getParticipants(stateful).local;

export function getParticipantById(stateful: Stateful, id: string): Participant | undefined {
    const { local, localScreenShare, remote } = getParticipants(stateful);

    if (local?.id === id) {
        return local;
    }

    return remote.get(id) ?? (localScreenShare?.id === id ? localScreenShare : undefined);
}

export const getParticipantByIdOrUndefined = (stateful: Stateful, id?: string): Participant | undefined =>
    id ? getParticipantById(stateful, id) : undefined;

/** Everybody but the local participant and the local screen share, in order of joining. */
export const getRemoteParticipants = (stateful: Stateful): ReadonlyMap<string, Participant> =>
    getParticipants(stateful).remote;

/** The ids of all remote participants, ordered by name. */
export const getRemoteParticipantsSorted = (stateful: Stateful): string[] => [
    ...getParticipants(stateful).sortedRemoteParticipants.keys()
];

/** People: the local one and the remote ones. */
export function getParticipantCount(stateful: Stateful): number {
    const { fakeParticipants, local, remote, sortedRemoteVirtualScreenshareParticipants } = getParticipants(stateful);

    return remote.size - fakeParticipants.size - sortedRemoteVirtualScreenshareParticipants.size + (local ? 1 : 0);
}

/** People, shared screens, shared video and whiteboard. */
export function getParticipantCountWithFake(stateful: Stateful): number {
    const { local, localScreenShare, remote } = getParticipants(stateful);

    return remote.size + (local ? 1 : 0) + (localScreenShare ? 1 : 0);
}

export const getRemoteParticipantCountWithFake = (stateful: Stateful): number => getParticipants(stateful).remote.size;

/** Shared video and whiteboard. */
export const getFakeParticipants = (stateful: Stateful): ReadonlyMap<string, Participant> =>
    getParticipants(stateful).fakeParticipants;

export const getLocalScreenShareParticipant = (stateful: Stateful): Participant | undefined =>
    getParticipants(stateful).localScreenShare;

export const getDominantSpeakerParticipant = (stateful: Stateful): Participant | undefined =>
    getParticipantByIdOrUndefined(stateful, getParticipants(stateful).dominantSpeaker);

export const getPinnedParticipant = (stateful: Stateful): Participant | undefined =>
    getParticipantByIdOrUndefined(stateful, getParticipants(stateful).pinnedParticipant);

/**
 * The latest speakers for whom the filmstrip has room beside shared screens (with their owners) and shared videos,
 * ordered by name.
 */
export function getActiveSpeakersToBeDisplayed(stateful: Stateful): Map<string, string> {
    const state = toState(stateful);
    const { fakeParticipants, sortedRemoteParticipants, sortedRemoteVirtualScreenshareParticipants, speakersList } =
        state['features/base/participants'];
    const taken = fakeParticipants.size + 2 * sortedRemoteVirtualScreenshareParticipants.size;
    const room = Math.max(1, state['features/filmstrip'].visibleRemoteParticipants.size - taken);

    return new Map(
        speakersList
            .slice(0, room)
            .map((id): [string, string] => [id, sortedRemoteParticipants.get(id) ?? ''])
            .sort(([, a], [, b]) => a.localeCompare(b))
    );
}

export const getRaiseHandsQueue = (stateful: Stateful): RaisedHandEntry[] => getParticipants(stateful).raisedHandsQueue;

export const hasRaisedHand = (participant: MaybeParticipant): boolean => Boolean(participant?.raisedHandTimestamp);

export const isParticipantModerator = (participant?: { role?: string } | null): boolean =>
    participant?.role === PARTICIPANT_ROLE.MODERATOR;

export const isLocalParticipantModerator = (stateful: Stateful): boolean =>
    isParticipantModerator(getLocalParticipant(stateful));

export const isEveryoneModerator = (stateful: Stateful): boolean =>
    getParticipants(stateful).numberOfNonModeratorParticipants === 0;

export const isLocalScreenshareParticipant = (participant: MaybeParticipant): boolean =>
    participant?.fakeParticipant === FakeParticipant.LocalScreenShare;

export const isRemoteScreenshareParticipant = (participant: MaybeParticipant): boolean =>
    participant?.fakeParticipant === FakeParticipant.RemoteScreenShare;

export const isScreenShareParticipant = (participant: MaybeParticipant): boolean =>
    isLocalScreenshareParticipant(participant) || isRemoteScreenshareParticipant(participant);

export const isSharedVideoParticipant = (participant: MaybeParticipant): boolean =>
    participant?.fakeParticipant === FakeParticipant.SharedVideo;

export const isWhiteboardParticipant = (participant: MaybeParticipant): boolean =>
    participant?.fakeParticipant === FakeParticipant.Whiteboard;

export const isScreenShareParticipantById = (stateful: Stateful, id?: string): boolean =>
    isScreenShareParticipant(getParticipantByIdOrUndefined(stateful, id));

/** A shared screen goes by its source name, and that tells whose it is. */
export const getVirtualScreenshareParticipantOwnerId = (sourceName: string): string =>
    parseSourceName(sourceName)?.owner ?? sourceName;

export function getVirtualScreenshareParticipantByOwnerId(stateful: Stateful, ownerId: string) {
    const { remote, sortedRemoteVirtualScreenshareParticipants } = getParticipants(stateful);

    for (const id of sortedRemoteVirtualScreenshareParticipants.keys()) {
        if (getVirtualScreenshareParticipantOwnerId(id) === ownerId) {
            return remote.get(id);
        }
    }
}

export const getRemoteScreensharesBasedOnPresence = (stateful: Stateful): readonly string[] =>
    getParticipants(stateful).announcedScreenshares;

/** The name to show. Who has none goes by what the deployment calls them; a shared screen by its owner. */
export function getParticipantDisplayName(stateful: Stateful, id: string): string {
    const state = toState(stateful);
    const participant = getParticipantById(state, id);
    const { defaultLocalDisplayName, defaultRemoteDisplayName } = state['features/base/config'];

    if (isScreenShareParticipant(participant)) {
        const name = getParticipantDisplayName(state, getVirtualScreenshareParticipantOwnerId(id));

        return i18nInstance.t('screenshareDisplayName', { name });
    }

    return participant?.name || (participant?.local ? defaultLocalDisplayName : defaultRemoteDisplayName) || '';
}

export const getParticipantPresenceStatus = (stateful: Stateful, id: string): string | undefined =>
    getParticipantById(stateful, id)?.presence;

/** Blanks around a name go, and so does what is too long; a name of blanks is none. */
export const getNormalizedDisplayName = (name?: string): string | undefined =>
    Array.from(name?.trim() ?? '')
        .slice(0, MAX_DISPLAY_NAME_LENGTH)
        .join('')
        .trim() || undefined;

// People choose their e-mail address and sometimes their id, and "constructor" is no name.
const lookUp = (names: Record<string, string>, key: string): string | undefined =>
    Object.hasOwn(names, key) ? names[key] : undefined;

/** A name that the host gave, under the key that it used: somebody's e-mail address or their id in the meeting. */
export const getAliasNameById = (stateful: Stateful, key: string): string | undefined =>
    lookUp(getParticipants(stateful).aliasNameList, key);

/** A name that wins over the one that the participant gives. */
export const getOverwrittenName = (stateful: Stateful, id: string): string | undefined =>
    lookUp(getParticipants(stateful).overwrittenNameList, id);
