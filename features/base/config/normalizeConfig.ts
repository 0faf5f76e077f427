/*
 * Rewrites a configuration object so that readers find values in sections instead of under flat
 * keys. Two helpers do most of the moving: with override the flat key wins, with fill the
 * section's own field does. The flat keys stay on the object afterwards. Order counts for audio,
 * where the last step reads the audioQuality section built earlier. A separate function strips
 * analytics keys.
 */
import difference from 'lodash-es/difference';
import omit from 'lodash-es/omit';
import union from 'lodash-es/union';

import { CONFERENCE_INFO, TOOLBAR_BUTTONS } from './constants';
import type { Config } from './types';

/** Older keys that each hide one item of the meeting's information line. */
const CONFERENCE_HEADER_MAPPING = {
    hideConferenceTimer: 'conference-timer',
    hideConferenceSubject: 'subject',
    hideParticipantsStats: 'participants-count',
    hideRecordingLabel: 'recording'
};

/** Older keys that each switch off several sounds. */
const SOUND_SWITCHES = {
    disableJoinLeaveSounds: ['PARTICIPANT_LEFT_SOUND', 'PARTICIPANT_JOINED_SOUND'],
    disableRecordAudioNotification: [
        'RECORDING_ON_SOUND',
        'RECORDING_OFF_SOUND',
        'LIVE_STREAMING_ON_SOUND',
        'LIVE_STREAMING_OFF_SOUND'
    ],
    disableIncomingMessageSound: ['INCOMING_MSG_SOUND']
};

/**
 * Assigned last, so these values win over whatever the deployment set for the same keys.
 */
const HIGH_DEFINITION_AUDIO: Config = {
    disableAP: true,
    enableNoAudioDetection: false,
    enableNoisyMicDetection: false,
    enableTalkWhileMuted: false
};

/** Brings a deployment's configuration into today's form, in place: older keys become newer ones, gaps are filled. */
export function normalizeLegacyConfig(config: Config) {
    config.toolbarConfig ??= {};
    config.defaultLogoUrl ??= 'images/watermark.svg';
    // A disabled flag within the section wins over disableDeepLinking; with neither, it becomes
    // false.
    config.deeplinking = config.deeplinking
        ? { ...config.deeplinking, disabled: config.deeplinking.disabled ?? Boolean(config.disableDeepLinking) }
        : { desktop: {}, hideLogo: false, disabled: Boolean(config.disableDeepLinking), android: {}, ios: {} };
    normalizeConferenceInfo(config);
    // The meaning is turned round: enableWelcomePage false becomes welcomePage.disabled true.
    fill(config, 'welcomePage', 'disabled', not(config.enableWelcomePage));
    fill(config, 'prejoinConfig', 'enabled', config.prejoinPageEnabled);

    config.disabledSounds ??= [];
    for (const key of keysOf(SOUND_SWITCHES)) {
        if (config[key]) {
            // Put in front without a check for duplicates: disableIncomingMessageSound with ['X']
            // gives ['INCOMING_MSG_SOUND', 'X'].
            config.disabledSounds = [...SOUND_SWITCHES[key], ...config.disabledSounds];
        }
    }
    // Flat keys only fill gaps here: an audioQuality.stereo of false stays false although the flat
    // stereo is true.
    if (config.stereo || config.opusMaxAverageBitrate) {
        config.audioQuality = {
            opusMaxAverageBitrate: config.audioQuality?.opusMaxAverageBitrate ?? config.opusMaxAverageBitrate,
            stereo: config.audioQuality?.stereo ?? config.stereo
        };
    }
    override(config, 'e2ee', 'labels', config.e2eeLabels);
    config.defaultLocalDisplayName ||= 'me';
    // Only a true value gets through, so a flat false can't undo a true in breakoutRooms.
    if (config.hideAddRoomButton) {
        override(config, 'breakoutRooms', 'hideAddRoomButton', config.hideAddRoomButton);
    }
    config.defaultRemoteDisplayName ||= 'Fellow Virelster';
    // For transcription the flat keys win: transcribingEnabled false turns off a
    // transcription.enabled of true.
    override(config, 'transcription', 'enabled', config.transcribingEnabled);
    override(config, 'transcription', 'useAppLanguage', config.transcribeWithAppLanguage);
    override(config, 'transcription', 'preferredLanguage', config.preferredTranscribeLanguage);
    override(config, 'transcription', 'autoTranscribeOnRecord', config.autoCaptionOnRecord);
    fill(config, 'recordingService', 'enabled', config.fileRecordingsServiceEnabled);
    fill(config, 'recordingService', 'sharingEnabled', config.fileRecordingsServiceSharingEnabled);
    override(config, 'liveStreaming', 'enabled', config.liveStreamingEnabled);
    fill(config, 'speakerStats', 'disableSearch', config.disableSpeakerStatsSearch);
    fill(config, 'speakerStats', 'order', config.speakerStatsOrder);
    // The check keeps an empty lobby section from appearing, which fill would create even for an
    // undefined value.
    if (config.autoKnockLobby !== undefined) {
        fill(config, 'lobby', 'autoKnock', config.autoKnockLobby);
    }
    if (config.enableLobbyChat !== undefined) {
        fill(config, 'lobby', 'enableChat', config.enableLobbyChat);
    }
    if (config.hideLobbyButton !== undefined) {
        fill(config, 'securityUi', 'hideLobbyButton', config.hideLobbyButton);
    }
    if (config.disableProfile) {
        // The filter yields a new list, so the shared default list isn't changed.
        config.toolbarButtons = [...(config.toolbarButtons ?? TOOLBAR_BUTTONS)].filter(button => button !== 'profile');
    }
    // Reads the section and not the flat key, because the section may have overruled it.
    if (config.audioQuality?.stereo) {
        Object.assign(config, HIGH_DEFINITION_AUDIO);
    }
}

const keysOf = <T extends object>(record: T) => Object.keys(record) as (keyof T)[];

/**
 * Undefined has to stay undefined; a plain negation would turn a missing key into true.
 */
const not = (value?: boolean) => (value === undefined ? undefined : !value);

type Section =
    | 'breakoutRooms'
    | 'e2ee'
    | 'liveStreaming'
    | 'lobby'
    | 'prejoinConfig'
    | 'recordingService'
    | 'securityUi'
    | 'speakerStats'
    | 'transcription'
    | 'welcomePage';
/**
 * Ties the field name to its section, so that a misspelt one fails to compile.
 */
type Field<S extends Section> = keyof NonNullable<Config[S]>;

/** Sets a field of a section, which is made when missing; an older key that isn't set changes nothing. */
function override<S extends Section>(config: Config, section: S, field: Field<S>, value: unknown) {
    // The section is replaced by a copy, and exists afterwards even when the value is undefined.
    config[section] = { ...config[section], ...(value !== undefined && { [field]: value }) };
}

/** The same, where the section's own field wins. */
function fill<S extends Section>(config: Config, section: S, field: Field<S>, value: unknown) {
    const current: Record<PropertyKey, unknown> = config[section] ?? {};

    // With ?? a false in the section counts as set: prejoinConfig.enabled false survives
    // prejoinPageEnabled true.
    override(config, section, field, current[field] ?? value);
}

function normalizeConferenceInfo(config: Config) {
    const hidden = keysOf(CONFERENCE_HEADER_MAPPING).filter(key => config[key]);

    // Without such a key conferenceInfo stays as it is, even undefined.
    if (hidden.length === 0) {
        return;
    }
    // Each list falls back to its default separately, so a deployment may give just one.
    let { alwaysVisible = CONFERENCE_INFO.alwaysVisible, autoHide = CONFERENCE_INFO.autoHide } =
        config.conferenceInfo ?? {};

    for (const key of hidden) {
        const item = [CONFERENCE_HEADER_MAPPING[key]];

        // With 'recording' and 'subject' always visible, hiding both leaves that list without
        // them, and autoHide gains 'recording' alone. Both lodash functions return new lists, so
        // the defaults stay intact.
        alwaysVisible = difference(alwaysVisible, item);
        // Recording is never hidden for good: people have a right to know.
        autoHide = key === 'hideRecordingLabel' ? union(autoHide, item) : difference(autoHide, item);
    }
    config.conferenceInfo = { alwaysVisible, autoHide };
}

/** What names outside services goes when the deployment forbids requests to them. */
export function cleanupConfig(config: Config) {
    // Other analytics keys remain, and without the switch nothing is removed.
    if (config.disableThirdPartyRequests && config.analytics) {
        config.analytics = omit(config.analytics, 'amplitudeAPPKey', 'googleAnalyticsTrackingId', 'scriptURLs');
    }
}
