import type { Config } from '../config/types';
import { isLocalParticipantModerator } from '../participants/functions';
import type { RootState } from '../redux/types';
import { getPropertyValue } from '../settings/functions';
import type { Track } from '../tracks/types';
import { MEDIA_TYPE, VIDEO_MUTISM_AUTHORITY } from './constants';
import type { MediaType } from './types';

const getMedia = (state: RootState) => state['features/base/media'];

/** Whether the user wants a kind muted; the tracks follow. */
export const isMediaMuted = (state: RootState, mediaType: MediaType): boolean =>
    Boolean(getMedia(state)[mediaType].muted);

export const isAudioMuted = (state: RootState): boolean => isMediaMuted(state, MEDIA_TYPE.AUDIO);

export const isVideoMuted = (state: RootState): boolean => isMediaMuted(state, MEDIA_TYPE.VIDEO);

export const isVideoMutedByUser = (state: RootState): boolean =>
    Boolean(getMedia(state).video.muted & VIDEO_MUTISM_AUTHORITY.USER);

export const shouldRenderVideoTrack = (track?: Track, waitForVideoStarted = false): boolean =>
    Boolean(track && !track.muted && (!waitForVideoStarted || track.videoStarted));

/** The user came by the link without audio, and speaks by other means, such as the room's phone. */
export const isSilent = (state: RootState): boolean => Boolean(state['features/base/config'].startSilent);

const startsWith = (state: RootState, property: keyof Config): boolean =>
    Boolean(getPropertyValue(state, property, { jwt: false }));

export const getStartWithAudioMuted = (state: RootState): boolean =>
    startsWith(state, 'startWithAudioMuted') || startsWith(state, 'startSilent');

export const getStartWithVideoMuted = (state: RootState): boolean => startsWith(state, 'startWithVideoMuted');

/** Participants need a moderator's leave to unmute, and the user has none. Shared screens go by the rules of video. */
export function isUnmuteRefused(mediaType: MediaType, state: RootState): boolean {
    const moderation = state['features/av-moderation'];
    const [isEnabled, isApproved] =
        mediaType === MEDIA_TYPE.AUDIO
            ? [moderation.audioModerationEnabled, moderation.audioUnmuteApproved]
            : [moderation.videoModerationEnabled, moderation.videoUnmuteApproved];

    return isEnabled && !isApproved && !isLocalParticipantModerator(state);
}
