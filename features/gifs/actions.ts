/*
 * Builds the actions that set and remove the GIF belonging to a participant.
 */
import type { Action } from '../base/redux/types';

export const addGif = (participantId: string, gifUrl: string): Action => ({
    type: 'ADD_GIF_FOR_PARTICIPANT',
    participantId,
    gifUrl
});

export const removeGif = (participantId: string): Action => ({ type: 'REMOVE_GIF_FOR_PARTICIPANT', participantId });
