import { getFakeParticipants, isSharedVideoParticipant } from '../base/participants/functions';
import type { RootState } from '../base/redux/types';

export const isSharingStatus = (status?: string): boolean => ['playing', 'pause', 'start'].includes(status ?? '');

export const isVideoPlaying = (state: RootState): boolean =>
    [...getFakeParticipants(state).values()].some(isSharedVideoParticipant);
