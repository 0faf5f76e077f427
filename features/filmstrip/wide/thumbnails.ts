/*
 * Works out how a participant's tile looks: video or avatar, which shape, and on which side its
 * tooltips open. Component props are flattened by getDisplayModeInput, and
 * computeDisplayModeFromInput decides from that plain object alone, without the Redux state.
 * isVideoPlayable does read the state, and its answer has the same meaning as the input field of
 * that name. The shape found by getThumbnailTypeFromLayout is the key with which
 * getIndicatorsTooltipPosition looks up the side.
 */
import { MEDIA_TYPE } from '../../base/media/constants';
import { getLocalParticipant, getParticipantById, isScreenShareParticipant } from '../../base/participants/functions';
import type { Participant } from '../../base/participants/types';
import type { RootState } from '../../base/redux/types';
import { getVideoTrackByParticipant, isLocalTrackMuted, isRemoteTrackMuted } from '../../base/tracks/functions';
import type { Track } from '../../base/tracks/types';
import { isTrackStreamingStatusActive } from '../../connection-indicator/functions';
import { LAYOUTS } from '../../video-layout/constants';
import type { Layout } from '../../video-layout/types';
import {
    DISPLAY_AVATAR,
    DISPLAY_VIDEO,
    FILMSTRIP_TYPE,
    INDICATORS_TOOLTIP_POSITION,
    THUMBNAIL_TYPE
} from './constants';

type FilmstripType = (typeof FILMSTRIP_TYPE)[keyof typeof FILMSTRIP_TYPE];
/**
 * Made of the keys of THUMBNAIL_TYPE, while getThumbnailTypeFromLayout returns its values. That
 * type-checks only as long as the returned values are spelled like keys.
 */
type ThumbnailType = keyof typeof THUMBNAIL_TYPE;

export interface DisplayModeInput {
    canPlayEventReceived: boolean;
    filmstripType: FilmstripType;
    isActiveParticipant: boolean;
    isAudioOnly: boolean;
    isCurrentlyOnLargeVideo: boolean;
    isRemoteParticipant: boolean;
    isScreenSharing: boolean;
    isVideoPlayable: boolean;
    isVirtualScreenshareParticipant: boolean;
    stageParticipantsVisible: boolean;
    tileViewActive: boolean;
    videoStream: boolean;
    videoStreamMuted: boolean | string;
}

interface ThumbnailProps {
    _currentLayout?: Layout;
    _isActiveParticipant: boolean;
    _isAudioOnly: boolean;
    _isCurrentlyOnLargeVideo: boolean;
    _isScreenSharing: boolean;
    _isVideoPlayable: boolean;
    _isVirtualScreenshareParticipant: boolean;
    _participant: Pick<Participant, 'fakeParticipant' | 'local'>;
    _stageParticipantsVisible: boolean;
    _videoTrack?: Track;
    filmstripType?: FilmstripType;
}

/**
 * Without a track, videoStreamMuted becomes the text 'no stream', which is truthy, so a plain
 * truth test treats a missing stream like a muted one. A missing filmstripType counts as the main
 * filmstrip.
 */
export const getDisplayModeInput = (
    props: ThumbnailProps,
    { canPlayEventReceived }: { canPlayEventReceived: boolean }
): DisplayModeInput => ({
    canPlayEventReceived,
    filmstripType: props.filmstripType ?? FILMSTRIP_TYPE.MAIN,
    isActiveParticipant: props._isActiveParticipant,
    isAudioOnly: props._isAudioOnly,
    isCurrentlyOnLargeVideo: props._isCurrentlyOnLargeVideo,
    isRemoteParticipant: !props._participant.fakeParticipant && !props._participant.local,
    isScreenSharing: props._isScreenSharing,
    isVideoPlayable: props._isVideoPlayable,
    isVirtualScreenshareParticipant: props._isVirtualScreenshareParticipant,
    stageParticipantsVisible: props._stageParticipantsVisible,
    tileViewActive: props._currentLayout === LAYOUTS.TILE_VIEW,
    videoStream: Boolean(props._videoTrack),
    videoStreamMuted: props._videoTrack ? props._videoTrack.muted : 'no stream'
});

/**
 * The order of the checks matters: a virtual screen share gives video even when isAudioOnly is
 * set, because it is tested first. A remote participant with playable video but no
 * canPlayEventReceived gets the avatar, and switches to video once that flag is true.
 */
export function computeDisplayModeFromInput(input: DisplayModeInput): typeof DISPLAY_AVATAR | typeof DISPLAY_VIDEO {
    // Such a participant is already shown on the stage, so the tile in the main filmstrip falls
    // back to the avatar. In tile view, or in another filmstrip, this doesn't apply.
    const isOnStage =
        !input.tileViewActive &&
        input.filmstripType === FILMSTRIP_TYPE.MAIN &&
        input.stageParticipantsVisible &&
        input.isActiveParticipant;

    if (input.isVirtualScreenshareParticipant) {
        return DISPLAY_VIDEO;
    }
    if (input.isScreenSharing || isOnStage || input.isAudioOnly) {
        return DISPLAY_AVATAR;
    }

    // Only remote participants wait for the can-play event; local and fake ones count as not
    // remote and need isVideoPlayable alone.
    return input.isVideoPlayable && (!input.isRemoteParticipant || input.canPlayEventReceived)
        ? DISPLAY_VIDEO
        : DISPLAY_AVATAR;
}

/**
 * A missing or empty id stands for the local participant.
 */
export function isVideoPlayable(state: RootState, id?: string): boolean {
    const participant = id ? getParticipantById(state, id) : getLocalParticipant(state);
    const tracks = state['features/base/tracks'];
    const track = getVideoTrackByParticipant(state, participant);

    if (!participant || !track || state['features/base/audio-only'].enabled) {
        return false;
    }
    // Tested before the remote cases, as the streaming status is not consulted for the own video.
    if (participant.local) {
        return !isLocalTrackMuted(tracks, MEDIA_TYPE.VIDEO);
    }
    // A screen share is judged by the muted flag of its own track, not by a lookup under the
    // participant's id.
    if (isScreenShareParticipant(participant)) {
        return !track.muted && isTrackStreamingStatusActive(track);
    }

    return (
        !participant.fakeParticipant &&
        !isRemoteTrackMuted(tracks, MEDIA_TYPE.VIDEO, participant.id) &&
        isTrackStreamingStatusActive(track)
    );
}

export function getThumbnailTypeFromLayout(
    layout: Layout | undefined,
    filmstripType: FilmstripType = FILMSTRIP_TYPE.MAIN
): ThumbnailType | undefined {
    switch (layout) {
        case LAYOUTS.TILE_VIEW:
            return THUMBNAIL_TYPE.TILE;
        case LAYOUTS.VERTICAL_FILMSTRIP_VIEW:
            return THUMBNAIL_TYPE.VERTICAL;
        case LAYOUTS.HORIZONTAL_FILMSTRIP_VIEW:
            return THUMBNAIL_TYPE.HORIZONTAL;
        // The one layout where the filmstrip matters: the main one has vertical thumbnails, the
        // others have tiles.
        case LAYOUTS.STAGE_FILMSTRIP_VIEW:
            return filmstripType === FILMSTRIP_TYPE.MAIN ? THUMBNAIL_TYPE.VERTICAL : THUMBNAIL_TYPE.TILE;
        // An unknown or missing layout has no thumbnail type, and the tooltip position then falls
        // back to 'top'.
        default:
            return undefined;
    }
}

export const getIndicatorsTooltipPosition = (thumbnailType?: ThumbnailType): string =>
    thumbnailType ? INDICATORS_TOOLTIP_POSITION[thumbnailType] : 'top';
