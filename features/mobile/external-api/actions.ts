import type { ActionOf } from '../../base/redux/types';
import { READY_TO_CLOSE, SCREEN_SHARE_PARTICIPANTS_UPDATED } from './actionTypes';

export const readyToClose = (): ActionOf<typeof READY_TO_CLOSE> => ({ type: READY_TO_CLOSE });

export const setParticipantsWithScreenShare = (
    participantIds: string[]
): ActionOf<typeof SCREEN_SHARE_PARTICIPANTS_UPDATED> => ({ type: SCREEN_SHARE_PARTICIPANTS_UPDATED, participantIds });
