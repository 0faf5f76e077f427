import type { CreateTracksOptions, StreamingStatus, VirelTrack } from 'lib-virel-meet';
import { showErrorNotification, showNotification } from '../../notifications/actions';
import { NOTIFICATION_TIMEOUT_TYPE } from '../../notifications/constants';
import { getCurrentConference, getRoomName, isMeetingOn } from '../conference/functions';
import VirelMeetJS, { VirelTrackErrors, VirelTrackEvents } from '../lib-virel-meet';
import { keepMuted, setScreenshareMuted, setVideoMuted } from '../media/actions';
import {
    CAMERA_FACING_MODE,
    MEDIA_TYPE,
    SCREENSHARE_MUTISM_AUTHORITY,
    VIDEO_MUTISM_AUTHORITY
} from '../media/constants';
import { isMediaMuted } from '../media/functions';
import type { MediaType, VideoType } from '../media/types';
import { getLocalParticipant } from '../participants/functions';
import type { Action, RootState, Thunk } from '../redux/types';
import {
    getCameraFacingMode,
    getLocalDesktopTrack,
    getLocalTrack,
    getLocalTracks,
    getTrackState,
    isLocalVideoTrackDesktop,
    mediaTypeOf,
    setTrackMuted
} from './functions';
import { logger } from './logger';
import type { Track } from './types';

/** Asks the library for tracks of this device, by the deployment's configuration. */
function requestTracks(options: CreateTracksOptions, state: RootState): Promise<VirelTrack[]> {
    const { constraints, resolution } = state['features/base/config'];

    return VirelMeetJS.createLocalTracks({
        cameraDeviceId: options.cameraDeviceId,
        constraints: options.constraints ?? constraints,
        devices: options.devices?.slice(),
        facingMode: options.facingMode ?? getCameraFacingMode(state),
        micDeviceId: options.micDeviceId,
        resolution
    });
}

/** A track of the library enters the state, which follows it from then on. */
export function trackAdded(virelTrack: VirelTrack): Thunk<unknown> {
    return (dispatch, getState) => {
        const local = virelTrack.isLocal();
        const update = (change: Partial<Track>) =>
            dispatch({ type: 'TRACK_UPDATED', track: { virelTrack, ...change } });

        virelTrack.on(VirelTrackEvents.TRACK_MUTE_CHANGED, () => update({ muted: virelTrack.isMuted() }));
        virelTrack.on(VirelTrackEvents.NO_DATA_FROM_SOURCE, () =>
            dispatch({ type: 'TRACK_NO_DATA_FROM_SOURCE', track: { virelTrack } })
        );
        virelTrack.on(VirelTrackEvents.TRACK_VIDEOTYPE_CHANGED, videoType =>
            update({ mediaType: mediaTypeOf(virelTrack, videoType as VideoType), videoType: videoType as VideoType })
        );

        virelTrack.on(VirelTrackEvents.LOCAL_TRACK_STOPPED, () => dispatch(deviceLost(mediaTypeOf(virelTrack))));

        return dispatch({
            type: 'TRACK_ADDED',
            track: {
                virelTrack,
                isReceivingData: virelTrack.isReceivingData(),
                local,
                mediaType: mediaTypeOf(virelTrack),
                mirror: virelTrack.getCameraFacingMode() === CAMERA_FACING_MODE.USER,
                muted: virelTrack.isMuted(),
                participantId: local ? getLocalParticipant(getState())?.id : virelTrack.getParticipantId(),
                streamingStatus: local ? undefined : virelTrack.getTrackStreamingStatus(),
                videoStarted: false,
                videoType: virelTrack.getVideoType()
            }
        });
    };
}

export const trackRemoved = (virelTrack: VirelTrack): Action => ({ type: 'TRACK_REMOVED', track: { virelTrack } });

export const trackVideoStarted = (virelTrack: VirelTrack): Action => ({
    type: 'TRACK_UPDATED',
    track: { virelTrack, videoStarted: true }
});

export const trackStreamingStatusChanged = (virelTrack: VirelTrack, streamingStatus: StreamingStatus): Action => ({
    type: 'TRACK_UPDATED',
    track: { virelTrack, streamingStatus }
});

export const trackMuteUnmuteFailed = (track: Track, wasMuting: boolean): Action => ({
    type: 'TRACK_MUTE_UNMUTE_FAILED',
    track,
    wasMuting
});

/**
 * A new track of this device joins the state and the conference. What the user muted meanwhile is muted first, so that
 * nobody hears or sees it for a moment.
 */
export function addLocalTrack(virelTrack: VirelTrack): Thunk<Promise<void>> {
    return async (dispatch, getState) => {
        const mediaType = mediaTypeOf(virelTrack);

        if (mediaType !== MEDIA_TYPE.SCREENSHARE) {
            await setTrackMuted(virelTrack, isMediaMuted(getState(), mediaType));
        }
        await dispatch(trackAdded(virelTrack));
    };
}

/** The new track takes the old one's place at once: whoever hangs up meanwhile has to find one of them. */
function replaceLocalTrack(oldTrack: VirelTrack | undefined, newTrack: VirelTrack): Thunk<Promise<void>> {
    return async dispatch => {
        await Promise.all([oldTrack && dispatch(disposeLocalTrack(oldTrack)), dispatch(addLocalTrack(newTrack))]);
    };
}

function disposeLocalTrack(virelTrack: VirelTrack): Thunk<Promise<void>> {
    return async dispatch => {
        dispatch(trackRemoved(virelTrack));
        // The device is let go in any case; a conference that is being left may refuse to hear of it.
        await virelTrack
            .dispose()
            .catch(error => logger.debug(`A disposed track was not taken back: ${error.message}`));
    };
}

/** Lets go of one track of this device, or of all, those included that are still being created. */
export function destroyLocalTracks(virelTrack?: VirelTrack): Thunk<Promise<void>> {
    return async (dispatch, getState) => {
        const tracks = virelTrack ? [{ virelTrack }] : getLocalTracks(getTrackState(getState()), true);

        await Promise.all(
            tracks.map(track =>
                track.virelTrack
                    ? dispatch(disposeLocalTrack(track.virelTrack))
                    : dispatch({ type: 'TRACK_CREATE_CANCELED', trackType: (track as Track).mediaType })
            )
        );
    };
}

type LocalDevice = typeof MEDIA_TYPE.AUDIO | typeof MEDIA_TYPE.VIDEO;

/** Each device is asked for by itself: without a camera there is still the microphone. */
export function createLocalTracks(options: { devices?: LocalDevice[] } = {}): Thunk<Promise<void>> {
    return async (dispatch, getState) => {
        const devices = options.devices ?? [MEDIA_TYPE.AUDIO, MEDIA_TYPE.VIDEO];
        const missing = devices.filter(device => !getLocalTrack(getTrackState(getState()), device, true));

        await Promise.all(missing.map(device => dispatch(createLocalTrack(device, options))));
    };
}

function createLocalTrack(device: LocalDevice, options: CreateTracksOptions): Thunk<Promise<void>> {
    return async (dispatch, getState) => {
        const placeholder: Track = {
            local: true,
            mediaType: device,
            muted: isMediaMuted(getState(), device),
            participantId: getLocalParticipant(getState())?.id,
            request: Symbol(device)
        };
        const isAwaited = () =>
            getLocalTracks(getTrackState(getState()), true).some(({ request }) => request === placeholder.request);

        dispatch({ type: 'TRACK_WILL_CREATE', track: placeholder });
        let virelTrack: VirelTrack | undefined;

        try {
            const { facingMode } = getState()['features/base/media'].video;

            [virelTrack] = await requestTracks({ facingMode, ...options, devices: [device] }, getState());
            await (isAwaited() ? dispatch(addLocalTrack(virelTrack)) : virelTrack.dispose());
        } catch (error) {
            logger.error(`Failed to create a local ${device} track`, error);
            // Otherwise the device would stay open, with nothing that closes it.
            virelTrack?.dispose();
            if (!isAwaited()) {
                return;
            }
            const permissionDenied = (error as Error).name === VirelTrackErrors.PERMISSION_DENIED;

            dispatch({ type: 'TRACK_CREATE_ERROR', trackType: device, permissionDenied });
            // A missing permission has an alert of its own, which leads to the phone's settings.
            if (!permissionDenied) {
                dispatch(notifyDeviceError(device, error as Error));
            }
        }
    };
}

/** The phone took the device away, for another app, or because a headset was unplugged. A screen ends by itself. */
const deviceLost =
    (mediaType: MediaType): Thunk =>
    dispatch => {
        if (mediaType !== MEDIA_TYPE.SCREENSHARE) {
            dispatch(keepMuted(mediaType));
            dispatch(notifyDeviceError(mediaType));
        }
    };

/** Says that the microphone or the camera can't be used. */
export function notifyDeviceError(mediaType: MediaType, error?: Error): Thunk {
    return dispatch => {
        const isAudio = mediaType === MEDIA_TYPE.AUDIO;
        const reason = error?.name === VirelTrackErrors.NOT_FOUND ? 'NotFoundError' : 'UnknownError';

        dispatch(
            showErrorNotification({
                titleKey: isAudio ? 'deviceError.microphoneError' : 'deviceError.cameraError',
                descriptionKey: `dialog.${isAudio ? 'mic' : 'camera'}${reason}`
            })
        );
    };
}

/** Opens the microphone and the camera unless the user wants them muted. */
export function createDesiredLocalTracks(): Thunk<Promise<void>> {
    return (dispatch, getState) => {
        const devices = [MEDIA_TYPE.AUDIO, MEDIA_TYPE.VIDEO].filter(device => !isMediaMuted(getState(), device));

        return dispatch(createLocalTracks({ devices }));
    };
}

const { AUDIO_ONLY, USER } = SCREENSHARE_MUTISM_AUTHORITY;

/** Starts or ends sharing the screen. The camera rests meanwhile. */
export function toggleScreensharing(enabled: boolean): Thunk<Promise<void>> {
    return dispatch => dispatch(enabled ? startScreensharing() : stopScreensharing());
}

/** Whether the user is still in the conference in which a screen was asked for, or in the room before there was one. */
function isStillThere(state: RootState, before: RootState): boolean {
    const conference = getCurrentConference(before);

    return conference ? conference === getCurrentConference(state) : getRoomName(state) === getRoomName(before);
}

/**
 * The meeting in which the phone asks the user for the screen. A second request meanwhile would start a capture that
 * nothing ends. A question that went with its meeting may never be answered, and must not keep the next one from asking.
 */
let askingIn: URL | undefined;

function startScreensharing(): Thunk<Promise<void>> {
    return async (dispatch, getState) => {
        const state = getState();
        const { locationURL } = state['features/base/connection'];

        if (isLocalVideoTrackDesktop(state) || !isMeetingOn(state)) {
            return;
        }
        // Moderation may refuse the wish. Otherwise it holds until the user takes it back, be it while the phone asks.
        dispatch(setScreenshareMuted(false, AUDIO_ONLY | USER, true));
        if (askingIn === locationURL || isMediaMuted(getState(), MEDIA_TYPE.SCREENSHARE)) {
            return;
        }
        let screen: VirelTrack | undefined;

        askingIn = locationURL;
        try {
            [screen] = await requestTracks({ devices: ['desktop'] }, getState());
            if (!isStillThere(getState(), state) || isMediaMuted(getState(), MEDIA_TYPE.SCREENSHARE)) {
                // The user allowed it for a meeting that is over, and the next one must not see it.
                await screen.dispose();

                return;
            }
            dispatch(setVideoMuted(true, VIDEO_MUTISM_AUTHORITY.SCREEN_SHARE));
            await dispatch(replaceLocalTrack(getLocalDesktopTrack(getTrackState(getState()))?.virelTrack, screen));
            if (state['features/base/audio-only'].enabled) {
                dispatch(
                    showNotification(
                        {
                            titleKey: 'notify.screenSharingAudioOnlyTitle',
                            descriptionKey: 'notify.screenSharingAudioOnlyDescription'
                        },
                        NOTIFICATION_TIMEOUT_TYPE.LONG
                    )
                );
            }
        } catch (error) {
            logger.error('ERROR creating screen-sharing stream ', error);
            if (screen) {
                // Otherwise the screen would stay captured, with no button that ends it.
                dispatch(stopScreensharing());
                await dispatch(destroyLocalTracks(screen));
            }
            if (
                (error as Error).name !== VirelTrackErrors.SCREENSHARING_USER_CANCELED &&
                isStillThere(getState(), state)
            ) {
                dispatch(
                    showErrorNotification({
                        titleKey: 'dialog.screenSharingFailedTitle',
                        descriptionKey: 'dialog.screenSharingFailed'
                    })
                );
            }
        } finally {
            if (askingIn === locationURL) {
                askingIn = undefined;
                if (!isLocalVideoTrackDesktop(getState())) {
                    dispatch(setScreenshareMuted(true));
                }
            }
        }
    };
}

function stopScreensharing(): Thunk<Promise<void>> {
    return async (dispatch, getState) => {
        dispatch(setScreenshareMuted(true));
        // Sharing goes on while other apps are in front; the camera waits until the user is back.
        if (getState()['features/background'].appState !== 'active') {
            dispatch(setVideoMuted(true, VIDEO_MUTISM_AUTHORITY.BACKGROUND));
        }
        dispatch(setVideoMuted(false, VIDEO_MUTISM_AUTHORITY.SCREEN_SHARE));
    };
}
