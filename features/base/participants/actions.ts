/*
 * Turns events and wishes about participants into store actions. Plain creators only shape an
 * object, while the thunks read the state at dispatch to find the conference, the local
 * participant or a name to show. Thunks that need a conference or a local participant do nothing
 * while there is none. Fields of people who join or change go through participantJoined or
 * participantUpdated, which normalize the name before a reducer gets it.
 */
import type { VirelConference, VirelParticipant, VirelTrack } from 'lib-virel-meet';

import { showNotification } from '../../notifications/actions';
import { NOTIFICATION_TIMEOUT_TYPE } from '../../notifications/constants';
import { getConferenceState } from '../conference/functions';
import { i18nInstance } from '../i18n/i18next';
import type { Icon } from '../icons/types';
import { keepMuted } from '../media/actions';
import type { Action, ActionOf, Thunk } from '../redux/types';
import { FakeParticipant } from './constants';
import {
    getLocalParticipant,
    getNormalizedDisplayName,
    getParticipantById,
    getParticipantDisplayName,
    getVirtualScreenshareParticipantOwnerId
} from './functions';
import type { FakeParticipantKind, Participant, ParticipantRole, RaisedHandEntry } from './types';

/**
 * Only the id is required, so the same type serves a full joining participant and a change of one
 * field.
 */
type Fields = Partial<Participant> & { id: string };

/**
 * A name of text is replaced by its normalized form, so "  Ann   Lee " becomes "Ann Lee". An
 * absent name adds no key, and one given as undefined keeps its key from the first spread, which
 * is how a name gets cleared. A name of blanks alone is truthy but normalizes to undefined, so it
 * clears the name as well.
 */
const withNormalizedName = (participant: Fields): Fields => ({
    ...participant,
    ...(participant.name && { name: getNormalizedDisplayName(participant.name) })
});

export const dominantSpeakerChanged = (
    id: string,
    previousSpeakers: string[],
    silence: boolean,
    conference: VirelConference
): Action => ({ type: 'DOMINANT_SPEAKER_CHANGED', participant: { conference, id, previousSpeakers, silence } });

/**
 * Asks the conference and dispatches nothing itself. Without a current conference the optional
 * chain ends the call, and the thunk returns undefined.
 */
export const grantModerator =
    (id: string): Thunk =>
    (_, getState) =>
        getConferenceState(getState()).conference?.grantOwner(id);

export const kickParticipant =
    (id: string): Thunk =>
    (_, getState) =>
        getConferenceState(getState()).conference?.kickParticipant(id);

export const muteRemoteParticipant =
    (id: string, mediaType: 'audio' | 'video'): Thunk =>
    (_, getState) =>
        getConferenceState(getState()).conference?.muteParticipant(id, mediaType);

/** Somebody joined. Who joined a conference that is neither the current nor the one being joined is left out. */
export function participantJoined(participant: Fields): Thunk {
    // Thrown when the thunk is created, not when it is dispatched, so the error surfaces at the
    // caller. The check also guards the comparison below: with no conference in the state, a
    // missing one would equal it and the participant would be let in.
    if (!participant.local && !participant.conference) {
        throw new Error('A remote participant must be associated with a VirelConference!');
    }

    return (dispatch, getState) => {
        const { conference, joining } = getConferenceState(getState());

        // The conference is compared at dispatch, against the state of that moment. The local
        // participant passes without one, since it exists outside of any conference too.
        if (participant.local || participant.conference === conference || participant.conference === joining) {
            dispatch({ type: 'PARTICIPANT_JOINED', participant: withNormalizedName(participant) });
        }
    };
}

/**
 * The flag comes after the spread, so it wins over a value of local in the argument.
 */
export const localParticipantJoined = (participant: Fields = { id: '' }) =>
    participantJoined({ ...participant, local: true });

/**
 * The conference may be left out, as localParticipantLeft does; playLeft then plays no sound.
 */
export const participantLeft = (
    id: string,
    conference?: VirelConference,
    options: { fakeParticipant?: FakeParticipantKind; isReplaced?: boolean } = {}
): Action => ({
    type: 'PARTICIPANT_LEFT',
    participant: { conference, fakeParticipant: options.fakeParticipant, id, isReplaced: options.isReplaced }
});

export function localParticipantLeft(): Thunk {
    return (dispatch, getState) => {
        const local = getLocalParticipant(getState());

        if (local) {
            dispatch(participantLeft(local.id));
        }
    };
}

/**
 * The old id is read from the state before the dispatch, so callers need to know only the new one.
 */
export function localParticipantIdChanged(newValue: string): Thunk {
    return (dispatch, getState) => {
        const local = getLocalParticipant(getState());

        if (local) {
            dispatch({ type: 'PARTICIPANT_ID_CHANGED', conference: undefined, newValue, oldValue: local.id });
        }
    };
}

/** Changes the fields that are given; one that is given without a value is cleared. */
export function participantUpdated(participant: Fields = { id: '' }): ActionOf<'PARTICIPANT_UPDATED'> {
    return { type: 'PARTICIPANT_UPDATED', participant: withNormalizedName(participant) };
}

/**
 * The given fields are spread last and so win: an id among them would aim the update at another
 * participant.
 */
export function localParticipantUpdated(fields: Partial<Participant>): Thunk {
    return (dispatch, getState) => {
        const local = getLocalParticipant(getState());

        if (local) {
            dispatch(participantUpdated({ id: local.id, local: true, ...fields }));
        }
    };
}

/**
 * The cast exists for the compiler alone; the string goes into the action unchanged.
 */
export const participantRoleChanged = (id: string, role: string) =>
    participantUpdated({ id, role: role as ParticipantRole });

/**
 * The key is there even when no presence is passed, so leaving it out clears the presence instead
 * of keeping the old one.
 */
export const participantPresenceChanged = (id: string, presence?: string) => participantUpdated({ id, presence });

/** Stands for a screen that somebody shares, beside that person. */
export function createVirtualScreenshareParticipant(
    sourceName: string,
    local: boolean,
    conference: VirelConference | undefined
): Thunk {
    // The flag only chooses the kind of fake participant and doesn't mark it as local. A
    // conference is therefore needed for the user's own screen too, or participantJoined throws.
    return (dispatch, getState) => {
        // The owner comes out of the source name; a name that can't be parsed stands for the owner
        // itself. The action carries the owner's display name as it is at this moment.
        const ownerId = getVirtualScreenshareParticipantOwnerId(sourceName);

        dispatch(
            participantJoined({
                conference,
                fakeParticipant: local ? FakeParticipant.LocalScreenShare : FakeParticipant.RemoteScreenShare,
                id: sourceName,
                name: getParticipantDisplayName(getState(), ownerId)
            })
        );
    };
}

export const screenshareParticipantDisplayNameChanged = (id: string, name: string): Action => ({
    type: 'SCREENSHARE_PARTICIPANT_NAME_CHANGED',
    id,
    name
});

export function participantSourcesUpdated(user: VirelParticipant): Thunk {
    return (dispatch, getState) => {
        const id = user.getId();
        const sources = user.getSources();

        // Only the local participant is skipped. An id that the state doesn't know passes the
        // check, so its sources are still dispatched.
        if (!getParticipantById(getState(), id)?.local) {
            dispatch({ type: 'PARTICIPANT_SOURCES_UPDATED', participant: { id, sources } });
        }
    };
}

export function participantKicked(kicker: VirelParticipant | undefined, kicked: VirelParticipant): Thunk {
    return (dispatch, getState) => {
        const id = kicked.getId();

        // A replaced participant gives no notification. The method is optional on the object, and
        // without it the kick counts as a real one.
        if (!kicked.isReplaced?.()) {
            dispatch(
                showNotification(
                    {
                        titleKey: 'notify.kickParticipant',
                        titleArguments: {
                            kicked: getParticipantDisplayName(getState(), id),
                            kicker: kicker
                                ? getParticipantDisplayName(getState(), kicker.getId())
                                : i18nInstance.t('notify.somebody')
                        }
                    },
                    NOTIFICATION_TIMEOUT_TYPE.MEDIUM
                )
            );
        }
    };
}

/**
 * Somebody else muted a track of the user's. That becomes their own wish, or the next room would open the microphone
 * again, and the camera would take the place of a screen that a moderator put an end to.
 */
export function participantMutedUs(participant: VirelParticipant, track: VirelTrack): Thunk {
    return (dispatch, getState) => {
        // The wish is stored before the notification is shown. For the title, whatever isn't an
        // audio track counts as video.
        dispatch(keepMuted(track.getType()));
        dispatch(
            showNotification(
                {
                    titleKey: track.isAudioTrack() ? 'notify.mutedRemotelyTitle' : 'notify.videoMutedRemotelyTitle',
                    titleArguments: {
                        participantDisplayName: getParticipantDisplayName(getState(), participant.getId())
                    }
                },
                NOTIFICATION_TIMEOUT_TYPE.MEDIUM
            )
        );
    };
}

/** Keeps somebody on the large view; without an id nobody. */
export const pinParticipant = (id?: string | null): Action => ({
    type: 'PIN_PARTICIPANT',
    participant: { id: id ?? undefined }
});

/**
 * Doesn't pass through participantJoined, so there is no check of the conference and the name goes
 * into the action as it was given.
 */
export const hiddenParticipantJoined = (id: string, displayName?: string): Action => ({
    type: 'HIDDEN_PARTICIPANT_JOINED',
    id,
    displayName
});

export const hiddenParticipantLeft = (id: string): Action => ({ type: 'HIDDEN_PARTICIPANT_LEFT', id });

/**
 * The picture and its CORS flag belong together, as getFirstLoadableAvatarUrl returns them.
 */
export const setLoadableAvatarUrl = (id: string, loadableAvatarUrl: string | Icon, useCORS: boolean): Action => ({
    type: 'SET_LOADABLE_AVATAR_URL',
    participant: { id, loadableAvatarUrl, loadableAvatarUrlUseCORS: useCORS }
});

export function raiseHand(raised: boolean): Thunk {
    return (dispatch, getState) => {
        const id = getLocalParticipant(getState())?.id ?? '';
        // The timestamp doubles as the flag: 0 means a lowered hand, and hasRaisedHand turns it
        // into false. It is taken once, so that the participant and the queue get the same value.
        const raisedHandTimestamp = raised ? Date.now() : 0;

        dispatch(localParticipantUpdated({ raisedHandTimestamp }));
        dispatch(raiseHandUpdateQueue({ id, raisedHandTimestamp }));
    };
}

/**
 * Serves both directions: an entry with a timestamp of 0 tells of a lowered hand.
 */
export const raiseHandUpdateQueue = (participant: RaisedHandEntry): ActionOf<'RAISE_HAND_UPDATED'> => ({
    type: 'RAISE_HAND_UPDATED',
    participant
});

export const raiseHandClear = (): Action => ({ type: 'RAISE_HAND_CLEAR' });

export const localParticipantAudioLevelChanged = (level: number): Action => ({
    type: 'LOCAL_PARTICIPANT_AUDIO_LEVEL_CHANGED',
    level
});

/** The host calls somebody by another name. */
export const setAliasName = (name: string, id: string): Action => ({ type: 'SET_PARTICIPANT_ALIAS_NAME', name, id });
