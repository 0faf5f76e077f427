import type { VirelConference } from 'lib-virel-meet';

import { openDialog } from '../base/dialog/actions';

/** Asks the user for the password of a room that wants one. */
export const _openPasswordRequiredPrompt = (conference: VirelConference, wasRefused = false) =>
    openDialog('RoomLockPrompt', { conference, wasRefused });
