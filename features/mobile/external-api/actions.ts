/*
 * Builds plain actions for dealings with the host; the array of participant ids is passed on
 * uncopied.
 */
import type { ActionOf } from '../../base/redux/types';

export const readyToClose = (): ActionOf<'READY_TO_CLOSE'> => ({ type: 'READY_TO_CLOSE' });

export const setParticipantsWithScreenShare = (
    participantIds: string[]
): ActionOf<'SCREEN_SHARE_PARTICIPANTS_UPDATED'> => ({ type: 'SCREEN_SHARE_PARTICIPANTS_UPDATED', participantIds });
