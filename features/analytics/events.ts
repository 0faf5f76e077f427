/*
 * Builds the plain objects that are sent as statistics. Nothing is sent here: a creator only
 * shapes its arguments, and the caller passes the result on, as the middleware does for durations
 * and network changes. Two factories fix the source and leave the action to the caller, while
 * other creators fix the action themselves. The strings and keys reach the handlers as they are,
 * so renaming one changes the statistics.
 */
import type { LocalTracksDuration } from './types';

/** What a handler of statistics gets to know. */
export interface AnalyticsEvent {
    /**
     * The one required key: some events, such as a failed offer or answer, consist of it alone.
     */
    action: string;
    actionSubject?: string;
    attributes?: Record<string, unknown>;
    source?: string;
}

export const ACTION_PINNED = 'pinned';
export const ACTION_SHORTCUT_PRESSED = 'pressed';
export const ACTION_SHORTCUT_RELEASED = 'released';
export const ACTION_UNPINNED = 'unpinned';
export const AUDIO_MUTE = 'audio.mute';
export const VIDEO_MUTE = 'video.mute';

/**
 * Works in two steps: event('poll') gives a creator, and calling that with 'opened' gives the
 * action 'opened' with the source 'poll'. The attributes stay undefined when they are left out.
 */
const event =
    (source: string) =>
    (action: string, attributes?: Record<string, unknown>): AnalyticsEvent => ({ action, attributes, source });

export const createToolbarEvent = event('toolbar');
export const createBreakoutRoomsEvent = event('breakout.rooms');
export const createConnectionEvent = event('connection');
export const createRemoteVideoMenuButtonEvent = event('remote.video.menu');
export const createGifEvent = event('gif');
export const createPollEvent = event('poll');
export const createReactionEvent = event('reaction');
export const createWhiteboardEvent = event('whiteboard');

/** Where something is pressed, or seen, on the way into a meeting and when others are invited. */
const screenEvent =
    (source: string) =>
    (action: string, actionSubject?: string, attributes?: Record<string, unknown>): AnalyticsEvent => ({
        action,
        actionSubject,
        attributes,
        source
    });

export const createWelcomePageEvent = screenEvent('welcomePage');
export const createInviteDialogEvent = screenEvent('inviteDialog');
/**
 * Wrapped in a function so that callers pass nothing: the action is fixed and the subject stays
 * undefined.
 */
export const createRecentSelectedEvent = () => screenEvent('recent.list')('selected');
/**
 * The name becomes the subject, so clicks on different things share one source and one action.
 */
export const createRecentClickedEvent = (name: string) => screenEvent('recent.list')('clicked', name);
export const createCalendarSelectedEvent = () => screenEvent('calendar')('selected');
export const createCalendarClickedEvent = (name: string) => screenEvent('calendar')('clicked', name);

/**
 * The type 'file' gives the subject 'recording.file'. Without a value the key stays in the
 * attributes as undefined, and JSON.stringify drops it in the log.
 */
export const createRecordingEvent = (action: string, type: string, value?: number): AnalyticsEvent => ({
    action,
    actionSubject: `recording.${type}`,
    attributes: { value }
});

/**
 * The button is the subject and the dialog is part of the source: 'start' gives
 * 'start.recording.dialog'.
 */
export const createRecordingDialogEvent = (
    dialog: string,
    button: string,
    attributes?: Record<string, unknown>
): AnalyticsEvent => ({ action: 'clicked', actionSubject: button, attributes, source: `${dialog}.recording.dialog` });

/**
 * The new state is part of the action and not an attribute: true gives 'audio.only.enabled'.
 */
export const createAudioOnlyChangedEvent = (enabled: boolean): AnalyticsEvent => ({
    action: `audio.only.${enabled ? 'enabled' : 'disabled'}`
});

export const createNotAllowedErrorEvent = (type: string, reason?: unknown): AnalyticsEvent => ({
    action: 'not.allowed.error',
    attributes: { reason, type }
});

export const createOfferAnswerFailedEvent = (): AnalyticsEvent => ({ action: 'offer.answer.failed' });

/**
 * The participantId comes after the spread, so it wins over a key of that name in the attributes.
 * Besides an ID it may be true or undefined, and is passed on as given.
 */
export const createPinnedEvent = (
    action: string,
    participantId: string | true | undefined,
    attributes?: Record<string, unknown>
): AnalyticsEvent => ({ action, actionSubject: 'participant', attributes: { ...attributes, participantId } });

/**
 * The source goes among the attributes here; the event's own source stays unset.
 */
export const createStartMutedConfigurationEvent = (
    source: string,
    audioMute: boolean,
    videoMute: boolean
): AnalyticsEvent => ({ action: 'start.muted.configuration', attributes: { audioMute, source, videoMute } });

export const createStartAudioOnlyEvent = (audioOnly: boolean): AnalyticsEvent => ({
    action: 'start.audio.only',
    attributes: { enabled: audioOnly }
});

/** A new track had to be muted or unmuted, because the user had asked for it meanwhile. */
export const createSyncTrackStateEvent = (mediaType: string, muted: boolean): AnalyticsEvent => ({
    action: 'sync.track.state',
    attributes: { mediaType, muted }
});

export const createTrackMutedEvent = (mediaType: string, reason: string, muted: boolean): AnalyticsEvent => ({
    action: 'track.muted',
    attributes: { mediaType, muted, reason }
});

export const createRemoteMuteConfirmedEvent = (participantId: string, mediaType: string): AnalyticsEvent => ({
    action: 'remote.mute.confirmed',
    attributes: { mediaType, participantId }
});

/**
 * Only the place of each argument is fixed: the shortcut becomes the subject, and the source stays
 * undefined unless it is given.
 */
export const createShortcutEvent = (
    shortcut: string,
    action: string,
    attributes?: Record<string, unknown>,
    source?: string
): AnalyticsEvent => ({ action, actionSubject: shortcut, attributes, source });

/** How long the meeting lasted, and how long microphone, camera and screen were on in it; in milliseconds. */
export const createLocalTracksDurationEvent = ({ audio, conference, video }: LocalTracksDuration): AnalyticsEvent => ({
    action: 'local.tracks.durations',
    attributes: {
        audio: audio.value,
        camera: video.camera.value,
        conference: conference.value,
        desktop: video.desktop.value
    }
});

/**
 * Picks three keys from what it gets, so the middleware can hand over the whole SET_NETWORK_INFO
 * action without its type ending up in the event.
 */
export const createNetworkInfoEvent = ({
    details,
    isOnline,
    networkType
}: {
    details?: Record<string, unknown>;
    isOnline: boolean;
    networkType?: string;
}): AnalyticsEvent => ({ action: 'network.info', attributes: { details, isOnline, networkType } });

/** The user is back in the meeting that was left last; durations are in seconds. */
export const createRejoinedEvent = (attributes: {
    /**
     * Nothing is converted here, so the caller must bring seconds, unlike for the track durations.
     */
    lastConferenceDuration: number;
    timeSinceLeft: number;
    url: string;
}): AnalyticsEvent => ({ action: 'rejoined', attributes });
