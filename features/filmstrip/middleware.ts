/*
 * Keeps the order of remote participants and the size of tiles in step with the rest of the state.
 * The middleware answers single actions, while the observers answer values derived from the state,
 * such as whether everybody fits. Both lead to updateOrder, which appends or sorts, or to a new
 * calculation of the tiles.
 */
import { observeCurrentConference } from '../base/conference/functions';
import { FakeParticipant } from '../base/participants/constants';
import { getVirtualScreenshareParticipantOwnerId } from '../base/participants/functions';
import { equals, observe } from '../base/redux/functions';
import type { Middleware, Store } from '../base/redux/types';
import { shouldDisplayTileView } from '../video-layout/functions';
import { setRemoteParticipants, setTileViewDimensions } from './actions';
import {
    getActiveSpeakersToBeDisplayed,
    getFilmstrip,
    getTileViewParticipantCount,
    isFilmstripScrollVisible
} from './functions';
import { orderRemoteParticipants } from './remoteOrder';

export const middleware: Middleware = store => next => action => {
    // The action goes on first, so that what is dispatched below starts from the state it left
    // behind.
    const result = next(action);

    switch (action.type) {
        case 'CLIENT_RESIZED':
        case 'SAFE_AREA_INSETS_CHANGED':
        case 'SET_ASPECT_RATIO':
            store.dispatch(setTileViewDimensions());
            break;
        case 'PARTICIPANT_JOINED':
            // Neither the user nor their own shared screen has a place among the remote ones.
            if (!action.participant.local && action.participant.fakeParticipant !== FakeParticipant.LocalScreenShare) {
                updateOrder(store, action.participant.id);
            }
            break;
    }

    return result;
};

/** While everybody fits the screen, nobody changes places: who comes later stands behind. */
function updateOrder({ dispatch, getState }: Store, joined?: string) {
    const state = getState();
    const { remoteParticipants } = getFilmstrip(state);
    const { fakeParticipants, sortedRemoteParticipants, sortedRemoteVirtualScreenshareParticipants } =
        state['features/base/participants'];

    // A shared screen calls for sorting even when everybody fits, since it has to stand behind its
    // owner. Without one, a call from an observer brings no id and changes nothing.
    if (sortedRemoteVirtualScreenshareParticipants.size === 0 && !isFilmstripScrollVisible(state)) {
        if (joined && !remoteParticipants.includes(joined)) {
            dispatch(setRemoteParticipants([...remoteParticipants, joined]));
        }

        return;
    }
    // The joined id is not needed here, as the whole order is built anew from the participants'
    // state.
    const participants = orderRemoteParticipants({
        byName: sortedRemoteParticipants.keys(),
        fakeParticipants: fakeParticipants.keys(),
        ownerOf: getVirtualScreenshareParticipantOwnerId,
        screenShares: sortedRemoteVirtualScreenshareParticipants.keys(),
        speakers: getActiveSpeakersToBeDisplayed(state).keys()
    });

    // An equal list is not stored again, because a new array would make the reducer build a new
    // visible set and the tiles a new list.
    if (!equals(participants, remoteParticipants)) {
        dispatch(setRemoteParticipants(participants));
    }
}

/**
 * Outside the tile view a new count is passed over; the observer of shouldDisplayTileView makes up
 * for it on the way back.
 */
const updateTiles = ({ dispatch, getState }: Store) => {
    if (shouldDisplayTileView(getState())) {
        dispatch(setTileViewDimensions());
    }
};

/**
 * One change can lead to the next. A ninth tile on a 390 by 844 screen makes five rows of 185,
 * which is 925 and too tall, so updateTiles stores hasScroll, and the observer of
 * isFilmstripScrollVisible then has the list sorted.
 */
export const observers = [
    observe(
        state => state['features/base/participants'].sortedRemoteVirtualScreenshareParticipants,
        (_, store) => updateOrder(store)
    ),
    observe(
        state => state['features/base/participants'].dominantSpeaker,
        (_, store) => updateOrder(store)
    ),
    observe(isFilmstripScrollVisible, (_, store) => updateOrder(store)),
    observe(getTileViewParticipantCount, (_, store) => updateTiles(store)),
    observe(shouldDisplayTileView, (_, store) => updateTiles(store)),
    observeCurrentConference((_, { dispatch }) => dispatch(setRemoteParticipants([])))
];
