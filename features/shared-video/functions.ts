import { getFakeParticipants, isSharedVideoParticipant } from '../base/participants/functions';
import type { Stateful } from '../base/redux/types';

export const isSharingStatus = (status?: string): boolean => ['playing', 'pause', 'start'].includes(status ?? '');

export const isVideoPlaying = (stateful: Stateful): boolean =>
    [...getFakeParticipants(stateful).values()].some(isSharedVideoParticipant);
