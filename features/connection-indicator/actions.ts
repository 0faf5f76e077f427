import { openSheet } from '../base/dialog/actions';

/** Tells how well a participant is connected. */
export const showConnectionStatus = (participantId: string) => openSheet('ConnectionStatusSheet', { participantId });
