import { parseSourceName } from 'lib-virel-meet';

import { i18nInstance } from '../i18n/i18next';
import type { RootState } from '../redux/types';
import { FakeParticipant, MAX_DISPLAY_NAME_LENGTH, PARTICIPANT_ROLE } from './constants';
import type { Participant, RaisedHandEntry } from './types';

type MaybeParticipant = Partial<Participant> | undefined | null;

const getParticipants = (state: RootState) => state['features/base/participants'];

export const getLocalParticipant = (state: RootState): Participant | undefined => getParticipants(state).local;

export const getOwnIds = (state: RootState): readonly string[] => getParticipants(state).ownIds;

export function getParticipantById(state: RootState, id: string): Participant | undefined {
    const { local, localScreenShare, remote } = getParticipants(state);

    if (local?.id === id) {
        return local;
    }

    return remote.get(id) ?? (localScreenShare?.id === id ? localScreenShare : undefined);
}

export const getParticipantByIdOrUndefined = (state: RootState, id?: string): Participant | undefined =>
    id ? getParticipantById(state, id) : undefined;

/** Everybody but the local participant and the local screen share, in order of joining. */
export const getRemoteParticipants = (state: RootState): ReadonlyMap<string, Participant> =>
    getParticipants(state).remote;

/** People: the local one and the remote ones. */
export function getParticipantCount(state: RootState): number {
    const { fakeParticipants, local, remote, sortedRemoteVirtualScreenshareParticipants } = getParticipants(state);

    return remote.size - fakeParticipants.size - sortedRemoteVirtualScreenshareParticipants.size + (local ? 1 : 0);
}

/** People, shared screens, shared video and whiteboard. */
export function getParticipantCountWithFake(state: RootState): number {
    const { local, localScreenShare, remote } = getParticipants(state);

    return remote.size + (local ? 1 : 0) + (localScreenShare ? 1 : 0);
}

export const getRemoteParticipantCountWithFake = (state: RootState): number => getParticipants(state).remote.size;

/** Shared video and whiteboard. */
export const getFakeParticipants = (state: RootState): ReadonlyMap<string, Participant> =>
    getParticipants(state).fakeParticipants;

export const getLocalScreenShareParticipant = (state: RootState): Participant | undefined =>
    getParticipants(state).localScreenShare;

export const getDominantSpeakerParticipant = (state: RootState): Participant | undefined =>
    getParticipantByIdOrUndefined(state, getParticipants(state).dominantSpeaker);

export const getPinnedParticipant = (state: RootState): Participant | undefined =>
    getParticipantByIdOrUndefined(state, getParticipants(state).pinnedParticipant);

export const getRaiseHandsQueue = (state: RootState): RaisedHandEntry[] => getParticipants(state).raisedHandsQueue;

export const hasRaisedHand = (participant: MaybeParticipant): boolean => Boolean(participant?.raisedHandTimestamp);

export const isParticipantModerator = (participant?: { role?: string } | null): boolean =>
    participant?.role === PARTICIPANT_ROLE.MODERATOR;

export const isLocalParticipantModerator = (state: RootState): boolean =>
    isParticipantModerator(getLocalParticipant(state));

export const isEveryoneModerator = (state: RootState): boolean =>
    getParticipants(state).numberOfNonModeratorParticipants === 0;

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

/** Whose coming and going is heard and told. */
export const isAnnounced = (participant: MaybeParticipant): boolean =>
    !isScreenShareParticipant(participant) && !isWhiteboardParticipant(participant);

export const isScreenShareParticipantById = (state: RootState, id?: string): boolean =>
    isScreenShareParticipant(getParticipantByIdOrUndefined(state, id));

/** A shared screen goes by its source name, and that tells whose it is. */
export const getVirtualScreenshareParticipantOwnerId = (sourceName: string): string =>
    parseSourceName(sourceName)?.owner ?? sourceName;

export function getVirtualScreenshareParticipantByOwnerId(state: RootState, ownerId: string) {
    const { remote, sortedRemoteVirtualScreenshareParticipants } = getParticipants(state);

    for (const id of sortedRemoteVirtualScreenshareParticipants.keys()) {
        if (getVirtualScreenshareParticipantOwnerId(id) === ownerId) {
            return remote.get(id);
        }
    }
}

export const getRemoteScreensharesBasedOnPresence = (state: RootState): readonly string[] =>
    getParticipants(state).announcedScreenshares;

/** The name to show. Who has none goes by what the deployment calls them; a shared screen by its owner. */
export function getParticipantDisplayName(state: RootState, id: string): string {
    // What the user did before the line was lost stands under the id of that time.
    const participant =
        getParticipantById(state, id) ?? (getOwnIds(state).includes(id) ? getLocalParticipant(state) : undefined);
    const { defaultLocalDisplayName, defaultRemoteDisplayName } = state['features/base/config'];

    if (isScreenShareParticipant(participant)) {
        const name = getParticipantDisplayName(state, getVirtualScreenshareParticipantOwnerId(id));

        return i18nInstance.t('screenshareDisplayName', { name });
    }

    return participant?.name || (participant?.local ? defaultLocalDisplayName : defaultRemoteDisplayName) || '';
}

export const getParticipantPresenceStatus = (state: RootState, id: string): string | undefined =>
    getParticipantById(state, id)?.presence;

/** Marks that turn the direction of writing, also of what stands beside a name. */
const DIRECTION_MARKS = /[\u061C\u200E\u200F\u202A-\u202E\u2066-\u2069]/g;

/** A name in one line, without blanks around it and without what is too long; a name of blanks is none. */
export const getNormalizedDisplayName = (name?: string): string | undefined =>
    Array.from((name ?? '').replace(DIRECTION_MARKS, '').replace(/\s+/g, ' ').trim())
        .slice(0, MAX_DISPLAY_NAME_LENGTH)
        .join('')
        .trim() || undefined;

/** Occupants of a breakout room go by their full address, of which the end is their id. */
export const getOccupantId = (address: string): string => address.slice(address.indexOf('/') + 1);

/** A name that the host gave, under the key that it used: somebody's e-mail address or their id in the meeting. */
export function getAliasNameById(state: RootState, key: string): string | undefined {
    const names = getParticipants(state).aliasNameList;

    // People choose their e-mail address and sometimes their id, and "constructor" is no name.
    return Object.hasOwn(names, key) ? names[key] : undefined;
}
