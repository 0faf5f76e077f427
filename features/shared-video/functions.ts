import { getFakeParticipants, getLocalParticipant, isSharedVideoParticipant } from '../base/participants/functions';
import type { RootState } from '../base/redux/types';
import { sanitizeUrl } from '../base/util/uri';
import type { SharedVideoState } from './types';

const VIDEO_ID = /^[\w-]{11}$/;

/** The forms of a link to the video service. */
const VIDEO_LINK =
    /^(?:https?:\/\/)?(?:www\.)?(?:youtu\.be\/|(?:m\.)?youtube\.com\/(?:embed\/|v\/|watch\?v=|watch\?\S+&v=))([\w-]{11})\S*$/;

export const getSharedVideo = (state: RootState) => state['features/shared-video'];

export const isSharingStatus = (status?: string): boolean => ['playing', 'pause', 'start'].includes(status ?? '');

export const isVideoPlaying = (state: RootState): boolean =>
    [...getFakeParticipants(state).values()].some(isSharedVideoParticipant);

export function isVideoOwner(state: RootState): boolean {
    const { ownerId } = getSharedVideo(state);

    return ownerId !== undefined && ownerId === getLocalParticipant(state)?.id;
}

export const isVideoId = (video: string): boolean => VIDEO_ID.test(video);

/** What can be played: a web address, or an id at the video service. */
export const isVideo = (video: unknown): video is string =>
    typeof video === 'string' && (isVideoId(video) || sanitizeUrl(video) !== undefined);

/** What a link that somebody typed leads to; nothing when it leads nowhere. */
export function extractYoutubeIdOrURL(link = ''): string | undefined {
    const text = link.trim();

    return VIDEO_LINK.exec(text)?.[1] ?? (sanitizeUrl(text) ? text : undefined);
}

/** Where the video should be by now, in seconds. */
export function getExpectedTime({ reportedAt = 0, status, time = 0 }: SharedVideoState): number {
    return status === 'playing' ? time + (Date.now() - reportedAt) / 1000 : time;
}
