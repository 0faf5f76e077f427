/*
 * Builds the plain actions with which wide screens change the filmstrip, the stage and the top
 * panel, plus one thunk that turns a click on a place in the strip into a pin. The creators hold
 * no logic and read no state. Only the thunk looks at the store, to find who stands at the place
 * and which kind of pinning applies.
 */
import { pinParticipant } from '../../base/participants/actions';
import { getLocalParticipant, getParticipantByIdOrUndefined } from '../../base/participants/functions';
import type { Action, ActionOf, Thunk } from '../../base/redux/types';
import { getFilmstrip } from '../functions';
import type { StageParticipant } from '../types';
import { isStageFilmstripAvailable } from './functions';

export const resizeFilmStrip = (width: number): Action => ({ type: 'RESIZE_FILMSTRIP', width });

/** The first two follow the layout, the other two the user's hand. */
export const setFilmstripHeight = (height: number): Action => ({ type: 'SET_FILMSTRIP_HEIGHT', height });
export const setFilmstripWidth = (width: number): Action => ({ type: 'SET_FILMSTRIP_WIDTH', width });
export const setUserFilmstripHeight = (height: number): Action => ({ type: 'SET_USER_FILMSTRIP_HEIGHT', height });
export const setUserFilmstripWidth = (width: number): Action => ({ type: 'SET_USER_FILMSTRIP_WIDTH', width });
export const setUserIsResizing = (resizing: boolean): Action => ({ type: 'SET_USER_IS_RESIZING', resizing });

export const addStageParticipant = (participantId: string, pinned = false): Action => ({
    type: 'ADD_STAGE_PARTICIPANT',
    participantId,
    pinned
});
export const removeStageParticipant = (participantId: string): Action => ({
    type: 'REMOVE_STAGE_PARTICIPANT',
    participantId
});
export const setStageParticipants = (queue: readonly StageParticipant[]): Action => ({
    type: 'SET_STAGE_PARTICIPANTS',
    queue
});
export const togglePinStageParticipant = (participantId: string): Action => ({
    type: 'TOGGLE_PIN_STAGE_PARTICIPANT',
    participantId
});
export const clearStageParticipants = (): ActionOf<'CLEAR_STAGE_PARTICIPANTS'> => ({
    type: 'CLEAR_STAGE_PARTICIPANTS'
});

/**
 * Accepts an id only; the null that the action's type also allows can't be sent through this
 * creator.
 */
export const setScreenshareFilmstripParticipant = (participantId: string): Action => ({
    type: 'SET_SCREENSHARE_FILMSTRIP_PARTICIPANT',
    participantId
});
export const setTopPanelVisible = (visible: boolean): Action => ({ type: 'SET_TOP_PANEL_VISIBILITY', visible });

/** Pins or unpins whoever stands at this place; the local participant stands first. */
export function clickOnVideo(index: number): Thunk {
    return (dispatch, getState) => {
        const state = getState();
        // Place 0 is the local participant, so place 3 is `remoteParticipants[2]`. The fallback
        // keeps the first place taken when there is no local participant; otherwise everybody else
        // would move up by one.
        const ids = [getLocalParticipant(state)?.id ?? '', ...getFilmstrip(state).remoteParticipants];

        // Only the upper end is checked, so callers have to pass an index from 0 up.
        if (index >= ids.length) {
            return;
        }
        const participant = getParticipantByIdOrUndefined(state, ids[index]);

        // The stage keeps a pin for each of its participants, so there a click toggles just one of
        // them. Without the stage, a click on somebody already pinned sends null to unpin.
        if (isStageFilmstripAvailable(state)) {
            dispatch(togglePinStageParticipant(participant?.id ?? ''));
        } else {
            dispatch(pinParticipant(participant?.pinned ? null : participant?.id));
        }
    };
}
