/*
 * Keeps what the user wants of microphone, camera and screen in step with the app, the room,
 * moderation and the tracks. The middleware turns outside events into mute actions, which pass
 * through it again and are dropped there if moderation refuses them. `SET_ROOM` sets the start
 * values by way of `startMedia`, and a new local track is brought to the current wish by
 * `syncTrack`. `chosenMeanwhile` links these parts: an observer opens it when the meeting's
 * address changes, mute actions fill it, and `startMedia` reads and closes it.
 */
import {
    createStartAudioOnlyEvent,
    createStartMutedConfigurationEvent,
    createSyncTrackStateEvent,
    createTrackMutedEvent
} from '../../analytics/events';
import { sendAnalytics } from '../../analytics/functions';
import { showWarningNotification } from '../../notifications/actions';
import { NOTIFICATION_TIMEOUT_TYPE } from '../../notifications/constants';
import { setAudioOnly } from '../audio-only/actions';
import { getConferenceState, getMeetingAddress, isRoomValid, observeCurrentConference } from '../conference/functions';
import { observe } from '../redux/functions';
import type { Middleware, Observer, RootState, Store } from '../redux/types';
import { getPropertyValue } from '../settings/functions';
import { destroyLocalTracks } from '../tracks/actions';
import {
    getCameraFacingMode,
    getTrackState,
    isLocalTrackMuted,
    isLocalVideoTrackDesktop,
    isScreenShared,
    setTrackMuted
} from '../tracks/functions';
import type { Track } from '../tracks/types';
import {
    keepMuted,
    setAudioMuted,
    setAudioUnmutePermissions,
    setCameraFacingMode,
    setScreenshareMuted,
    setVideoMuted,
    setVideoUnmutePermissions
} from './actions';
import { MEDIA_TYPE, SCREENSHARE_MUTISM_AUTHORITY, VIDEO_MUTISM_AUTHORITY, VIDEO_TYPE } from './constants';
import {
    getStartWithAudioMuted,
    getStartWithVideoMuted,
    isAudioMuted,
    isMediaMuted,
    isSilent,
    isUnmuteRefused,
    isVideoMutedByUser
} from './functions';
import { logger } from './logger';
import type { MediaType } from './types';

/**
 * Leads from a mute action to its media type, for the moderation check and for `chosenMeanwhile`.
 */
const MUTE_ACTIONS = {
    SET_AUDIO_MUTED: MEDIA_TYPE.AUDIO,
    SET_SCREENSHARE_MUTED: MEDIA_TYPE.SCREENSHARE,
    SET_VIDEO_MUTED: MEDIA_TYPE.VIDEO
} as const;

/**
 * What somebody muted or unmuted since a meeting began to open; nothing once its start values hold. From then on only
 * people change what is wanted, however often the meeting is opened again.
 */
let chosenMeanwhile: Set<MediaType> | undefined;

export const middleware: Middleware = store => next => action => {
    const { dispatch, getState } = store;

    switch (action.type) {
        case 'APP_STATE_CHANGED': {
            // A phone gives the camera to the app in front; a shared screen may go on showing other apps.
            const muted = action.appState !== 'active' && !isLocalVideoTrackDesktop(getState());

            sendAnalytics(createTrackMutedEvent(MEDIA_TYPE.VIDEO, 'background mode', muted));
            // Only the background's own bit changes. A camera the user muted (4) becomes 6 in the
            // background and 4 again in front, so it stays off; one that was on goes from 0 to 2
            // and back to 0.
            dispatch(setVideoMuted(muted, VIDEO_MUTISM_AUTHORITY.BACKGROUND));
            break;
        }
        case 'SET_AUDIO_ONLY':
            sendAnalytics(createTrackMutedEvent(MEDIA_TYPE.VIDEO, 'audio-only mode', action.audioOnly));
            // Camera and screen each get the audio-only bit, so leaving the mode brings back
            // neither if the user had muted it as well.
            dispatch(setVideoMuted(action.audioOnly, VIDEO_MUTISM_AUTHORITY.AUDIO_ONLY));
            dispatch(setScreenshareMuted(action.audioOnly, SCREENSHARE_MUTISM_AUTHORITY.AUDIO_ONLY));
            break;
        case 'SET_ROOM':
            // Runs before the reducers see the room, which is why its validity is taken from the
            // action and not from the state.
            startMedia(store, isRoomValid(action.room));
            break;
        case 'SET_AUDIO_MUTED':
        case 'SET_SCREENSHARE_MUTED':
        case 'SET_VIDEO_MUTED': {
            // For camera and screen `muted` is a bit mask, so this asks only about the step to 0,
            // where no reason is left. Returning without `next` keeps a refused unmute from the
            // reducers, and the wish stays muted.
            if (!action.muted && isUnmuteRefused(MUTE_ACTIONS[action.type], getState())) {
                return;
            }
            // The background and the like come and go by themselves.
            if (action.type === 'SET_AUDIO_MUTED' || action.authority === VIDEO_MUTISM_AUTHORITY.USER) {
                // Does nothing while no meeting is opening. Microphone actions carry no authority
                // and count in any case; for the others the authority must be exactly the user's.
                chosenMeanwhile?.add(MUTE_ACTIONS[action.type]);
            }
            break;
        }
        case 'SET_AUDIO_UNMUTE_PERMISSIONS':
        case 'SET_VIDEO_UNMUTE_PERMISSIONS':
            // The permission goes on to the reducer either way; only the warning depends on these
            // flags.
            if (action.blocked && !action.skipNotification) {
                warnOfBlockedUnmute(store, action.type === 'SET_AUDIO_UNMUTE_PERMISSIONS' ? 'audio' : 'video');
            }
            break;
        case 'TRACK_ADDED': {
            // The track has to be in the state first, since `syncTrack` may dispatch a
            // `TRACK_UPDATED` for it.
            const result = next(action);

            syncTrack(store, action.track);

            return result;
        }
        case 'TRACK_CREATE_ERROR':
            // `keepMuted` gives the user's own reason, so while a meeting opens this also counts
            // as chosen, and the start values keep the device muted.
            dispatch(keepMuted(action.trackType));
            break;
        case 'TRACK_MUTE_UNMUTE_FAILED':
            // After a failed unmute the wish goes back to muted, as the track still is. After a
            // failed mute the wish already says muted and is left alone.
            if (!action.wasMuting) {
                dispatch(keepMuted(action.track.mediaType));
            }
            break;
    }

    return next(action);
};

export const observers: Observer[] = [
    observe(
        // Whoever is sent away comes anew.
        state => getConferenceState(state).outcome?.next === 'farewell' || getMeetingAddress(state),
        () => {
            // An empty set, unlike undefined, makes the next `startMedia` read the start values
            // anew and lets mute actions be gathered until then.
            chosenMeanwhile = new Set();
        }
    ),
    observeCurrentConference((conference, { dispatch }) => {
        // A meeting only says what it forbids, so nothing would open the microphone in the next one.
        if (!conference) {
            // Sent with `blocked` false, so neither action raises a warning on its way through the
            // middleware.
            dispatch(setAudioUnmutePermissions(false));
            dispatch(setVideoUnmutePermissions(false));
        }
    })
];

/** What the user has chosen for the devices. */
const getWish = (state: RootState) => ({
    audio: isAudioMuted(state) || isSilent(state),
    audioOnly: state['features/base/audio-only'].enabled,
    facingMode: state['features/base/media'].video.facingMode,
    video: isVideoMutedByUser(state)
});

/** As the address, the settings and the deployment say. What was muted meanwhile stays so; without a room all is let go. */
function getStartValues(state: RootState, isRoom: boolean) {
    const wish = getWish(state);
    // Both halves are needed: a mute left over from an earlier meeting is a wish but was not
    // chosen since. Only mutes are carried over; after an unmute the start settings decide alone.
    const isKeptMuted = (mediaType: 'audio' | 'video') => wish[mediaType] && Boolean(chosenMeanwhile?.has(mediaType));

    return {
        audio: isRoom && (getStartWithAudioMuted(state) || isKeptMuted('audio')),
        audioOnly: Boolean(getPropertyValue(state, 'startAudioOnly', { config: isRoom, jwt: false })),
        facingMode: getCameraFacingMode(state),
        video: isRoom && (getStartWithVideoMuted(state) || isKeptMuted('video'))
    };
}

function startMedia({ dispatch, getState }: Store, isRoom: boolean) {
    // No set means that the start values were already applied for this address, so the same
    // meeting is being opened again and the present wishes hold.
    const isReturn = isRoom && !chosenMeanwhile;
    const { audio, audioOnly, facingMode, video } = isReturn ? getWish(getState()) : getStartValues(getState(), isRoom);

    // Closed after the values are read and before the dispatches below, which would otherwise be
    // noted as the user's choices.
    chosenMeanwhile = undefined;
    sendAnalytics(createStartMutedConfigurationEvent('local', audio, video));
    logger.log(`Start muted: ${audio ? 'audio, ' : ''}${video ? 'video' : ''}`);
    dispatch(setAudioMuted(audio));
    dispatch(setCameraFacingMode(facingMode));
    // Touches the user's bit alone. If the app is in the background with a mask of 6, a start with
    // video on leaves 2, and the camera waits for the app to come to the front.
    dispatch(setVideoMuted(video));

    sendAnalytics(createStartAudioOnlyEvent(audioOnly));
    logger.log(`Start audio only set to ${audioOnly}`);
    dispatch(setAudioOnly(audioOnly));

    if (!isRoom) {
        // The phone may never answer which screen to share.
        dispatch(setScreenshareMuted(true));
        // Comes after the wishes are set, so that they no longer depend on the tracks that go.
        dispatch(destroyLocalTracks());
    }
}

/** The user may have muted or unmuted while the track was on its way. */
function syncTrack({ dispatch, getState }: Store, { local, mediaType, muted, videoType, virelTrack }: Track) {
    const wish = isMediaMuted(getState(), mediaType);

    // Remote tracks follow their owners, and a shared screen does not follow the camera's wish. A
    // track without a library object has nothing to mute.
    if (!local || !virelTrack || videoType === VIDEO_TYPE.DESKTOP || muted === wish) {
        return;
    }
    sendAnalytics(createSyncTrackStateEvent(mediaType, wish));
    logger.log(`Sync ${mediaType} track muted state to ${wish ? 'muted' : 'unmuted'}`);
    // The store shows the wish at once. If the library then fails to follow, the track's real
    // state is read from it and put back.
    dispatch({ type: 'TRACK_UPDATED', track: { virelTrack, muted: wish } });
    setTrackMuted(virelTrack, wish).catch(() =>
        dispatch({ type: 'TRACK_UPDATED', track: { virelTrack, muted: virelTrack.isMuted() } })
    );
}

function warnOfBlockedUnmute({ dispatch, getState }: Store, mediaType: 'audio' | 'video') {
    const state = getState();

    // Whoever is still unmuted loses nothing yet and is not warned; nor is a user with the camera
    // off who is sharing a screen.
    if (isLocalTrackMuted(getTrackState(state), mediaType) && !(mediaType === 'video' && isScreenShared(state))) {
        dispatch(
            showWarningNotification(
                {
                    titleKey: `notify.${mediaType}UnmuteBlockedTitle`,
                    descriptionKey: `notify.${mediaType}UnmuteBlockedDescription`
                },
                NOTIFICATION_TIMEOUT_TYPE.MEDIUM
            )
        );
    }
}
