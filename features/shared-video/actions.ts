import { getCurrentConference } from '../base/conference/functions';
import { openDialog } from '../base/dialog/actions';
import { getLocalParticipant } from '../base/participants/functions';
import type { Thunk } from '../base/redux/types';
import { SHARED_VIDEO } from './constants';
import { getExpectedTime, getSharedVideo, isSharingStatus, isVideoOwner } from './functions';
import type { PlaybackStatus } from './types';

/** Tells everybody, the user's own client too: until the end, what it shows comes from the room alone. */
const tell =
    (videoUrl: string, state: PlaybackStatus | 'stop', time: number, attributes = {}): Thunk =>
    (_, getState) =>
        getCurrentConference(getState())?.sendCommandOnce(SHARED_VIDEO, {
            value: videoUrl,
            attributes: { from: getLocalParticipant(getState())?.id, state, time, ...attributes }
        });

export const playSharedVideo = (videoUrl: string): Thunk => tell(videoUrl, 'start', 0);

export function stopSharedVideo(): Thunk {
    return (dispatch, getState) => {
        if (isVideoOwner(getState())) {
            dispatch(tell(getSharedVideo(getState()).videoUrl ?? '', 'stop', 0, { muted: true, volume: 0 }));
            dispatch({ type: 'END_SHARED_VIDEO' });
        }
    };
}

/** How the owner's player stands. A report that comes after the end would bring the video back for all. */
export function reportPlayback(videoUrl: string, status: 'pause' | 'playing', time: number): Thunk {
    return (dispatch, getState) => {
        if (isVideoOwner(getState()) && getSharedVideo(getState()).videoUrl === videoUrl) {
            dispatch(tell(videoUrl, status, time));
        }
    };
}

/** Whoever comes now has heard nothing of the video yet, and of one that stands still there is no news. */
export function repeatPlayback(): Thunk {
    return (dispatch, getState) => {
        const video = getSharedVideo(getState());

        if (video.videoUrl && video.status && isVideoOwner(getState())) {
            dispatch(tell(video.videoUrl, video.status, getExpectedTime(video)));
        }
    };
}

export function toggleSharedVideo(): Thunk {
    return (dispatch, getState) => {
        if (isSharingStatus(getSharedVideo(getState()).status)) {
            dispatch(stopSharedVideo());
        } else {
            dispatch(openDialog('SharedVideoDialog'));
        }
    };
}
