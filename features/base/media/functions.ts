import { toState } from '../redux/functions';
import type { RootState, Stateful } from '../redux/types';
import { getPropertyValue } from '../settings/functions';
import type { Track } from '../tracks/types';
import { MEDIA_TYPE, VIDEO_MUTISM_AUTHORITY } from './constants';
import type { MediaType } from './types';

const getMedia = (stateful: Stateful) => toState(stateful)['features/base/media'];

/** Whether the user wants a kind muted; the tracks follow. */
export const isMediaMuted = (stateful: Stateful, mediaType: MediaType): boolean =>
    Boolean(getMedia(stateful)[mediaType].muted);

export const isAudioMuted = (stateful: Stateful): boolean => isMediaMuted(stateful, MEDIA_TYPE.AUDIO);

export const isVideoMuted = (stateful: Stateful): boolean => isMediaMuted(stateful, MEDIA_TYPE.VIDEO);

export const isVideoMutedByUser = (stateful: Stateful): boolean =>
    Boolean(getMedia(stateful).video.muted & VIDEO_MUTISM_AUTHORITY.USER);

export const shouldRenderVideoTrack = (track?: Track, waitForVideoStarted = false): boolean =>
    Boolean(track && !track.muted && (!waitForVideoStarted || track.videoStarted));

const startsWith = (state: RootState, property: string): boolean =>
    Boolean(getPropertyValue(state, property, { jwt: false }));

export const getStartWithAudioMuted = (stateful: Stateful): boolean =>
    startsWith(toState(stateful), 'startWithAudioMuted') || startsWith(toState(stateful), 'startSilent');

export const getStartWithVideoMuted = (stateful: Stateful): boolean =>
    startsWith(toState(stateful), 'startWithVideoMuted');
