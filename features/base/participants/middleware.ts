/*
 * Ties the local participant to the life of the app and its conference, and adds what follows when
 * somebody's record is made, changed or dropped: sounds, a picture that loads, and the name on a
 * shared screen. Joins and updates go through one function that compares the record from before
 * the reducers ran with the one after. Pictures are looked up in the background, so their result
 * arrives as a later action.
 */
import type { ActionOf, Middleware, Store } from '../redux/types';
import {
    localParticipantIdChanged,
    localParticipantJoined,
    localParticipantLeft,
    localParticipantUpdated,
    screenshareParticipantDisplayNameChanged,
    setLoadableAvatarUrl
} from './actions';
import { getFirstLoadableAvatarUrl } from './avatar';
import { playJoined, playLeft } from './comingAndGoing';
import { getLocalParticipant, getParticipantById, getVirtualScreenshareParticipantByOwnerId } from './functions';
import type { Participant } from './types';

export { observers } from './observers';

export const middleware: Middleware = store => next => action => {
    const { dispatch, getState } = store;

    switch (action.type) {
        case 'APP_WILL_MOUNT': {
            const result = next(action);
            const { avatarURL, displayName, email } = getState()['features/base/settings'];

            // The empty id becomes the default id when the reducer makes the local record.
            dispatch(localParticipantJoined({ avatarURL, email, id: '', name: displayName }));

            return result;
        }
        case 'APP_WILL_UNMOUNT': {
            const result = next(action);

            dispatch(localParticipantLeft());

            return result;
        }
        case 'CONFERENCE_WILL_JOIN':
            // Dispatched before the action goes on, so that whatever handles the joining next
            // finds the local participant under its id in this conference.
            dispatch(localParticipantIdChanged(action.conference.myUserId()));
            break;
        case 'SET_CONFIG': {
            // The action goes first, because the region is read from the config that the reducers
            // have then taken in.
            const result = next(action);
            const region = getState()['features/base/config'].deploymentInfo?.userRegion;

            if (region) {
                dispatch(localParticipantUpdated({ region }));
            }

            return result;
        }

        case 'PARTICIPANT_JOINED':
            playJoined(store, action.participant);

            return updateParticipant(store, next, action);
        case 'PARTICIPANT_UPDATED':
            return updateParticipant(store, next, action);
        case 'PARTICIPANT_LEFT':
            // The record is still in the store at this point; once the action has gone on, the
            // reducer has dropped it.
            playLeft(store, action.participant);
            break;
    }

    return next(action);
};

type NewRecord = ActionOf<'PARTICIPANT_JOINED' | 'PARTICIPANT_UPDATED'>;

function updateParticipant(store: Store, next: (action: NewRecord) => unknown, action: NewRecord) {
    const { participant } = action;

    const read = () =>
        participant.local
            ? getLocalParticipant(store.getState())
            : getParticipantById(store.getState(), participant.id);
    // Has to be read before the action goes on, since the reducer replaces the record. For
    // somebody new it is undefined.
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

        // While the picture loaded, the participant may have left or got another address, and then
        // the result is dropped. A failed load gives '', which counts the same as having no
        // picture, so it is dispatched only where an old picture has to go.
        if (now && now.avatarURL === avatarURL && (now.loadableAvatarUrl ?? '') !== src) {
            dispatch(setLoadableAvatarUrl(id, src, isUsingCORS));
        }
    }
}
