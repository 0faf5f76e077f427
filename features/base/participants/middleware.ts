import { getBreakoutRooms, getOccupantId, renameOccupants } from '../../breakout-rooms/functions';
import { getConferenceState, getCurrentConference } from '../conference/functions';
import { getDisableRemoveRaisedHandOnFocus } from '../config/functions';
import type { ActionOf, Middleware, RootState, Store } from '../redux/types';
import {
    localParticipantIdChanged,
    localParticipantJoined,
    localParticipantLeft,
    overwriteParticipantName,
    participantUpdated,
    raiseHand,
    raiseHandUpdateQueue,
    screenshareParticipantDisplayNameChanged,
    setLoadableAvatarUrl
} from './actions';
import { getFirstLoadableAvatarUrl } from './avatar';
import { playJoined, playLeft } from './comingAndGoing';
import { LOWER_HAND_AUDIO_LEVEL } from './constants';
import {
    getDominantSpeakerParticipant,
    getLocalParticipant,
    getOverwrittenName,
    getParticipantById,
    getRaiseHandsQueue,
    getVirtualScreenshareParticipantByOwnerId,
    hasRaisedHand
} from './functions';
import { logger } from './logger';
import type { Participant, RaisedHandEntry } from './types';

export { observers } from './observers';

export const middleware: Middleware = store => next => action => {
    const { dispatch, getState } = store;

    switch (action.type) {
        case 'APP_WILL_MOUNT': {
            const result = next(action);
            const { avatarURL, displayName, email } = getState()['features/base/settings'];

            dispatch(localParticipantJoined({ avatarURL, email, id: '', name: displayName }));

            return result;
        }
        case 'APP_WILL_UNMOUNT': {
            const result = next(action);

            dispatch(localParticipantLeft());

            return result;
        }
        case 'CONFERENCE_WILL_JOIN':
            dispatch(localParticipantIdChanged(action.conference.myUserId()));
            break;
        case 'SET_CONFIG': {
            const result = next(action);
            const region = getState()['features/base/config'].deploymentInfo?.userRegion;

            if (region) {
                updateLocalParticipant(store, { region });
            }

            return result;
        }

        case 'DOMINANT_SPEAKER_CHANGED': {
            const local = getLocalParticipant(getState());

            if (action.participant.id === local?.id && !local.dominantSpeaker) {
                lowerHandOfSpeaker(store);
            }
            break;
        }
        case 'LOCAL_PARTICIPANT_AUDIO_LEVEL_CHANGED':
            if (action.level > LOWER_HAND_AUDIO_LEVEL && getDominantSpeakerParticipant(getState())?.local) {
                lowerHandOfSpeaker(store);
            }
            break;
        case 'LOCAL_PARTICIPANT_RAISE_HAND': {
            const { raisedHandTimestamp } = action;
            const id = getLocalParticipant(getState())?.id ?? '';

            dispatch(participantUpdated({ id, local: true, raisedHandTimestamp }));
            dispatch(raiseHandUpdateQueue({ id, raisedHandTimestamp }));
            break;
        }
        case 'RAISE_HAND_UPDATED':
            action.queue = queueHand(getRaiseHandsQueue(getState()), action.participant);
            break;
        case 'SET_LOCAL_PARTICIPANT_RECORDING_STATUS':
            if (getState()['features/base/config'].localRecording?.notifyAllParticipants && !action.onlySelf) {
                updateLocalParticipant(store, { localRecording: action.recording });
            }
            break;

        case 'GRANT_MODERATOR':
            getConferenceState(getState()).conference?.grantOwner(action.id);
            break;
        case 'KICK_PARTICIPANT':
            getConferenceState(getState()).conference?.kickParticipant(action.id);
            break;
        case 'MUTE_REMOTE_PARTICIPANT':
            getConferenceState(getState()).conference?.muteParticipant(action.id, action.mediaType);
            break;

        case 'PARTICIPANT_JOINED':
            playJoined(store, action.participant);

            return updateParticipant(store, next, action);
        case 'PARTICIPANT_UPDATED':
            return updateParticipant(store, next, action);
        case 'PARTICIPANT_LEFT':
            playLeft(store, action.participant);
            break;

        case 'OVERWRITE_PARTICIPANTS_NAMES':
            if (!Array.isArray(action.participantList)) {
                logger.error('Overwrite names failed. Argument is not an array.');

                return;
            }
            for (const { id, name } of action.participantList) {
                dispatch(overwriteParticipantName(id, name));
            }
            break;
        case 'OVERWRITE_PARTICIPANT_NAME':
            return overwriteName(store, next, action);
    }

    return next(action);
};

function updateLocalParticipant({ dispatch, getState }: Store, fields: Partial<Participant>) {
    const local = getLocalParticipant(getState());

    if (local) {
        dispatch(participantUpdated({ id: local.id, local: true, ...fields }));
    }
}

/** Who speaks no longer has to ask for it. */
function lowerHandOfSpeaker({ dispatch, getState }: Store) {
    if (hasRaisedHand(getLocalParticipant(getState())) && !getDisableRemoveRaisedHandOnFocus(getState())) {
        dispatch(raiseHand(false));
    }
}

/** Each hand is there once, and the one that is up for longest comes first. */
function queueHand(queue: RaisedHandEntry[], { id, raisedHandTimestamp }: RaisedHandEntry): RaisedHandEntry[] {
    const others = queue.filter(entry => entry.id !== id);

    if (raisedHandTimestamp) {
        return [...others, { id, raisedHandTimestamp }].sort((a, b) => a.raisedHandTimestamp - b.raisedHandTimestamp);
    }

    return others.length === queue.length ? queue : others;
}

type NewRecord = ActionOf<'PARTICIPANT_JOINED' | 'PARTICIPANT_UPDATED'>;

function updateParticipant(store: Store, next: (action: NewRecord) => unknown, action: NewRecord) {
    const { participant } = action;
    const state = store.getState();
    const overwrittenName = getOverwrittenName(state, participant.id);

    if (participant.local) {
        publishLocalParticipant(state, participant);
    }
    if (overwrittenName !== undefined) {
        participant.name = overwrittenName;
    }
    const read = () =>
        participant.local
            ? getLocalParticipant(store.getState())
            : getParticipantById(store.getState(), participant.id);
    const before = read();
    const result = next(action);

    const after = read();

    findPicture(store, after, before);
    if (after && !after.local && after.name !== before?.name) {
        renameScreen(store, after);
    }

    return result;
}

/** A shared screen goes by its owner's name. */
function renameScreen({ dispatch, getState }: Store, { id, name = '' }: Participant) {
    const screen = getVirtualScreenshareParticipantByOwnerId(getState(), id);

    if (screen) {
        dispatch(screenshareParticipantDisplayNameChanged(screen.id, name));
    }
}

/** Tells the others of the local user's hand and recording. */
function publishLocalParticipant(state: RootState, { localRecording, raisedHandTimestamp }: Partial<Participant>) {
    const local = getLocalParticipant(state);

    if (raisedHandTimestamp !== undefined && raisedHandTimestamp !== local?.raisedHandTimestamp) {
        getConferenceState(state).conference?.setLocalParticipantProperty('raisedHand', raisedHandTimestamp);
    }
    if (localRecording !== undefined && localRecording !== local?.localRecording) {
        getCurrentConference(state)?.setLocalParticipantProperty('localRecording', localRecording);
    }
}

/** Looks for the picture of somebody whose address for it is new, or didn't load before. */
async function findPicture({ dispatch, getState }: Store, participant?: Participant, before?: Participant) {
    const { disableThirdPartyRequests, hosts } = getState()['features/base/config'];

    if (!participant || !hosts || disableThirdPartyRequests) {
        return;
    }
    const { avatarURL, fakeParticipant, id, isSepwick, loadableAvatarUrl } = participant;
    const isNew =
        avatarURL !== before?.avatarURL ||
        fakeParticipant !== before?.fakeParticipant ||
        isSepwick !== before?.isSepwick;

    if (isNew || (avatarURL && !loadableAvatarUrl)) {
        const { src = '', isUsingCORS = false } = (await getFirstLoadableAvatarUrl(participant, getState())) ?? {};
        const now = getParticipantById(getState(), id);

        if (now && now.avatarURL === avatarURL && (now.loadableAvatarUrl ?? '') !== src) {
            dispatch(setLoadableAvatarUrl(id, src, isUsingCORS));
        }
    }
}

/** Somebody in a breakout room is named by their address there. */
function overwriteName(
    { dispatch, getState }: Store,
    next: (action: ActionOf<'OVERWRITE_PARTICIPANT_NAME'>) => unknown,
    action: ActionOf<'OVERWRITE_PARTICIPANT_NAME'>
) {
    const { name } = action;

    if (!action.id.includes('@')) {
        // Stored first, or the name that was given before would win over this one.
        const result = next(action);

        dispatch(participantUpdated({ id: action.id, name }));

        return result;
    }
    action.id = getOccupantId(action.id);
    dispatch({
        type: 'UPDATE_BREAKOUT_ROOMS',
        rooms: renameOccupants(getBreakoutRooms(getState()), id => (id === action.id ? name : undefined)),
        roomCounter: getState()['features/breakout-rooms'].roomCounter,
        updatedNames: true
    });

    return next(action);
}
