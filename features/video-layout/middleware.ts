/*
 * Keeps the choice of tile view and the pinned participant from contradicting each other, and lets
 * the pin follow shared screens. A pin puts the choice aside in rememberedChoice and its end
 * brings it back, while choosing tiles takes the pin away. These steps run as actions of their own
 * that pass through the same middleware again, so each has to end without setting off the other in
 * a circle. The observers renew the list of shared screens and forget the choice with the
 * conference.
 */
import { observeCurrentConference } from '../base/conference/functions';
import { setVideoMuted } from '../base/media/actions';
import { VIDEO_MUTISM_AUTHORITY } from '../base/media/constants';
import { pinParticipant } from '../base/participants/actions';
import {
    getParticipantById,
    getPinnedParticipant,
    isRemoteScreenshareParticipant
} from '../base/participants/functions';
import { equals, observe } from '../base/redux/functions';
import type { Middleware, Store } from '../base/redux/types';
import { isFollowMeActive } from '../follow-me/functions';
import { setLargeVideoDimensions } from '../large-video/actions';
import { setTileView, virtualScreenshareParticipantsUpdated } from './actions';
import { getVideoLayout } from './functions';
import { orderScreenShares } from './screenShares';

/** The user's choice of tile view, while a pin takes its place. */
let rememberedChoice: boolean | undefined;

export const middleware: Middleware = store => next => action => {
    const { dispatch, getState } = store;
    // Looked up before the action goes on, since the participant may be gone from the state
    // afterwards.
    const leaving =
        action.type === 'PARTICIPANT_LEFT' ? getParticipantById(getState(), action.participant.id) : undefined;
    const result = next(action);

    switch (action.type) {
        case 'PIN_PARTICIPANT':
            suspendChoice(store, Boolean(action.participant.id));
            break;
        case 'SET_TILE_VIEW':
            // The new choice is already stored here. Unpinning leads to suspendChoice, which finds
            // it set and drops the remembered one, so the newer choice wins.
            if (action.enabled && getPinnedParticipant(getState())) {
                dispatch(pinParticipant());
            }
            break;
    }
    // While a fake participant that isn't a shared screen holds the pin, screens don't get it.
    // Once it has left, they can.
    if (leaving?.fakeParticipant) {
        followScreenShares(store, getVideoLayout(getState()).remoteScreenShares);
    }
    // A pin ends with whoever was pinned.
    if (leaving?.pinned && !getPinnedParticipant(getState())) {
        suspendChoice(store, false);
    }

    return result;
};

function suspendChoice({ dispatch, getState }: Store, suspend: boolean) {
    const { tileViewEnabled } = getVideoLayout(getState());

    if (suspend) {
        // When a second pin follows the first, the choice is already undefined and the remembered
        // one must not be overwritten.
        if (tileViewEnabled !== undefined) {
            rememberedChoice = tileViewEnabled;
            dispatch(setTileView());
        }

        return;
    }
    const choice = rememberedChoice;

    // Emptied before the dispatch, so that a choice is given back once at most.
    rememberedChoice = undefined;
    if (choice !== undefined && tileViewEnabled === undefined) {
        dispatch(setTileView(choice));
    }
}

/** Pins the screen that was shared last. When the last one ends, its pin ends too, and a pin of the user's own stays. */
function followScreenShares({ dispatch, getState }: Store, before: readonly string[]) {
    const pinned = getPinnedParticipant(getState());

    if (isFollowMeActive(getState()) || (pinned?.fakeParticipant && !isRemoteScreenshareParticipant(pinned))) {
        return;
    }
    const latest = getVideoLayout(getState()).remoteScreenShares.at(-1);
    // A pin that isn't among the earlier screens is the user's own. It counts when no screen is
    // left: after [A, B] shrinks to [A], A is pinned, and after [A] shrinks to [], a pin on A is
    // taken away.
    const own = pinned && !before.includes(pinned.id) ? pinned.id : undefined;

    dispatch(pinParticipant(latest ?? own));
}

export const phoneMiddleware: Middleware =
    ({ dispatch, getState }) =>
    next =>
    action => {
        // The new size has to be in the state before it is read below.
        const result = next(action);

        switch (action.type) {
            case 'SET_CAR_MODE':
                dispatch(setVideoMuted(action.enabled, VIDEO_MUTISM_AUTHORITY.CAR_MODE));
                break;
            case 'CLIENT_RESIZED': {
                const { clientHeight, clientWidth } = getState()['features/base/responsive-ui'];

                dispatch(setLargeVideoDimensions(clientHeight, clientWidth));
                break;
            }
        }

        return result;
    };

export const observers = [
    observe(
        state => state['features/base/participants'].sortedRemoteVirtualScreenshareParticipants,
        (shared, store) => {
            // Read before the dispatch, which replaces this list; followScreenShares needs the old
            // one to recognise a pin on a screen that has ended.
            const before = getVideoLayout(store.getState()).remoteScreenShares;
            const now = orderScreenShares(before, [...shared.keys()]);

            // An unchanged list must not pin again, or it would take away a pin that the user set
            // during a share.
            if (!equals(now, before)) {
                store.dispatch(virtualScreenshareParticipantsUpdated(now));
                followScreenShares(store, before);
            }
        }
    ),
    observeCurrentConference((_, { dispatch }) => {
        // Without this, the first unpinning in the next meeting would bring back the choice from
        // the last one.
        rememberedChoice = undefined;
        dispatch(setTileView());
    })
];
