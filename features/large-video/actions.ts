/*
 * Builds the actions that change the large video's state: its size, and who is shown, which is
 * worked out from the state if the caller names nobody.
 */
import type { Action, Thunk } from '../base/redux/types';
import { chooseLargeVideo } from './chooseLargeVideo';

/** Shows this participant large; without one, whoever matters most. */
export function selectParticipantInLargeVideo(participantId?: string | null): Thunk {
    return (dispatch, getState) => {
        const state = getState();

        const chosen = participantId ?? chooseLargeVideo(state);
        const latestScreenShare = state['features/video-layout'].remoteScreenShares.at(-1);

        // Choosing the same participant again is skipped, except for the latest remote screen
        // share, which is dispatched each time. Without the check for undefined, having nobody to
        // choose and no screen share would count as such a match.
        if (
            chosen !== state['features/large-video'].participantId ||
            (chosen !== undefined && chosen === latestScreenShare)
        ) {
            dispatch({ type: 'SELECT_LARGE_VIDEO_PARTICIPANT', participantId: chosen });
        }
    };
}

export const setLargeVideoDimensions = (height: number, width: number): Action => ({
    type: 'SET_LARGE_VIDEO_DIMENSIONS',
    height,
    width
});
