import type { VirelConference } from 'lib-virel-meet';

import { setPassword } from '../base/conference/actions';
import { getConferenceState } from '../base/conference/functions';
import { openDialog } from '../base/dialog/actions';
import type { Thunk } from '../base/redux/types';

/** Asks the user for the password of a room that wants one. */
export const openPasswordRequiredPrompt = (conference: VirelConference, wasRefused = false) =>
    openDialog('RoomLockPrompt', { conference, wasRefused });

/** From now on who joins needs the password. Settles when the room has answered. */
export function lockRoom(password: string): Thunk<Promise<void>> {
    return async (dispatch, getState) => {
        const { conference } = getConferenceState(getState());

        await dispatch(setPassword(conference, conference?.lock, password));
    };
}

export const unlockRoom = () => lockRoom('');
