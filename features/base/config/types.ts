/*
 * Describes what a deployment may configure, and the state in which that is kept while the app
 * runs. Many settings exist twice, as a flat key and as a field of a section; normalization copies
 * the flat one into the section, and which of the two wins differs from key to key. The state adds
 * an error and the address being loaded. The declarations at the end make the store's state and
 * its actions known to the type checker.
 */
import type { CameraFacingMode } from '../media/types';

/** Keys that a deployment sets for the conference library, or for clients on other devices. */
type PassedOnKey =
    | '_desktopSharingSourceDevice'
    | '_peerConnStatusOutOfLastNTimeout'
    | '_peerConnStatusRtcMuteTimeout'
    | 'aliasName'
    | 'apiLogLevels'
    | 'audioLevelsInterval'
    | 'avgRtpStatsN'
    | 'backgroundAlpha'
    | 'bridgeChannel'
    | 'buttonsWithNotifyClick'
    | 'callHandle'
    | 'callUUID'
    | 'debug'
    | 'debugAudioLevels'
    | 'deploymentUrls'
    | 'desktopSharingFrameRate'
    | 'desktopSharingSources'
    | 'disableAddingBackgroundImages'
    | 'disableAEC'
    | 'disableAGC'
    | 'disableAudioLevels'
    | 'disableBeforeUnloadHandlers'
    | 'disableChatSmileys'
    | 'disabledNotifications'
    | 'disableFilmstripAutohiding'
    | 'disableHPF'
    | 'disableInitialGUM'
    | 'disableLocalVideoFlip'
    | 'disableNS'
    | 'disableRemoteControl'
    | 'disableRtx'
    | 'disableSelfViewSettings'
    | 'disableShortcuts'
    | 'disableShowMoreStats'
    | 'disableSimulcast'
    | 'disableVirtualBackground'
    | 'displayJids'
    | 'e2eping'
    | 'enableAutomaticUrlCopy'
    | 'enableEncodedTransformSupport'
    | 'enableIceRestart'
    | 'enableOpusRed'
    | 'enableRemb'
    | 'enableSaveLogs'
    | 'enableTcc'
    | 'faceLandmarks'
    | 'failICE'
    | 'feedbackPercentage'
    | 'fileRecordingsEnabled'
    | 'firefox_fake_device'
    | 'forceTurnRelay'
    | 'gatherStats'
    | 'googleApiApplicationClientID'
    | 'gravatar'
    | 'hiddenDomain'
    | 'hiddenPremeetingButtons'
    | 'hideDisplayName'
    | 'hideDominantSpeakerBadge'
    | 'hideEmailInSettings'
    | 'iceTransportPolicy'
    | 'ignoreStartMuted'
    | 'inviteAppName'
    | 'localRecording'
    | 'mouseMoveCallbackInterval'
    | 'notificationTimeouts'
    | 'openSharedDocumentOnJoin'
    | 'participantMenuButtonsWithNotifyClick'
    | 'pcStatsInterval'
    | 'preferBosh'
    | 'screenshotCapture'
    | 'useHostPageLocalStorage'
    | 'useTurnUdp'
    | 'watchRTCConfigParams'
    | 'webrtcIceTcpDisable'
    | 'webrtcIceUdpDisable';

/** A deployment's configuration. A key that isn't named here can't be read. */
export interface Config extends Partial<Record<PassedOnKey, unknown>> {
    _immediateReloadThreshold?: number;
    analysis?: { obfuscateRoomName?: boolean };
    /**
     * With disableThirdPartyRequests, amplitudeAPPKey, googleAnalyticsTrackingId and scriptURLs
     * are taken out before the state is stored by SET_CONFIG or UPDATE_CONFIG.
     */
    analytics?: {
        disabled?: boolean;
        rtcstatsEnabled?: boolean;
        watchRTCEnabled?: boolean;
        [key: string]: any;
    };
    /**
     * A stereo of true here also sets disableAP and switches off three microphone checks during
     * normalization.
     */
    audioQuality?: { opusMaxAverageBitrate?: number; stereo?: boolean };
    /**
     * Wins over transcription.autoTranscribeOnRecord when set.
     */
    autoCaptionOnRecord?: boolean;
    /**
     * Used for lobby.autoKnock only where the section has no value.
     */
    autoKnockLobby?: boolean;
    /**
     * If both this and websocket are missing, the hosts that a link asks for are dropped.
     */
    bosh?: string;
    brandingDataUrl?: string;
    /**
     * Replaces the URL's path as the meeting's name in invite links, but only where
     * customeInviteDomain or the branding's inviteDomain forms the link. Otherwise the meeting's
     * own URL is given.
     */
    brandingRoomAlias?: string;
    breakoutRooms?: { hideAddRoomButton?: boolean; hideAutoAssignButton?: boolean; hideJoinRoomButton?: boolean };
    callDisplayName?: string;
    callFlowsEnabled?: boolean;
    cameraFacingMode?: CameraFacingMode;
    channelLastN?: number;
    /**
     * Lists item names such as 'subject'. The flat hide keys remove their items from both lists,
     * except that 'recording' moves to autoHide.
     */
    conferenceInfo?: { alwaysVisible?: string[]; autoHide?: string[] };
    connectionIndicators?: {
        autoHide?: boolean;
        autoHideTimeout?: number;
        disabled?: boolean;
        inactiveDisabled?: boolean;
    };
    constraints?: { video?: MediaTrackConstraints; audio?: MediaTrackConstraints };
    corsAvatarURLs?: string[];
    /**
     * The first %s becomes the meeting's name: "join/%s" with the path "/standup" gives
     * "join/standup". It takes precedence over the branding's inviteDomain.
     */
    customeInviteDomain?: string;
    deeplinking?: { disabled?: boolean; [key: string]: any };
    defaultLocalDisplayName?: string;
    defaultLogoUrl?: string;
    defaultRemoteDisplayName?: string;
    deploymentInfo?: { region?: string; userRegion?: string; shard?: string; [key: string]: any };
    dialInConfCodeUrl?: string;
    dialInNumbersUrl?: string;
    dialOutAuthUrl?: string;
    dialOutRegionUrl?: string;
    disable1On1Mode?: boolean;
    disableAP?: boolean;
    disableDeepLinking?: boolean;
    /**
     * At least an empty list after normalization, with the names that the flat sound switches add
     * in front.
     */
    disabledSounds?: string[];
    disableFocus?: boolean;
    disableIncomingMessageSound?: boolean;
    disableInviteFunctions?: boolean;
    disableJoinLeaveSounds?: boolean;
    disableLocalStats?: boolean;
    disableModeratorIndicator?: boolean;
    disablePolls?: boolean;
    /**
     * Removes 'profile' from toolbarButtons, which is first filled with the default list when
     * unset.
     */
    disableProfile?: boolean;
    disableReactions?: boolean;
    disableReactionsModeration?: boolean;
    disableRecordAudioNotification?: boolean;
    disableRemoteMute?: boolean;
    disableRemoveRaisedHandOnFocus?: boolean;
    disableResponsiveTiles?: boolean;
    /**
     * Copied into the user's settings on SET_CONFIG, false as well as true, unless the meeting's
     * link sets it.
     */
    disableSelfView?: boolean;
    disableSpeakerStatsSearch?: boolean;
    disableThirdPartyRequests?: boolean;
    disableTileEnlargement?: boolean;
    disableTileView?: boolean;
    /**
     * Only true has an effect on the settings: it sets localFlipX to false. A false doesn't turn
     * the flip back on.
     */
    doNotFlipLocalVideo?: boolean;
    doNotStoreRoom?: boolean;
    dropbox?: { appKey?: string; redirectURI?: string };
    dynamicBrandingUrl?: string;
    e2ee?: { labels?: Record<string, string>; externallyManagedKey?: boolean; disabled?: boolean };
    /**
     * Replaces e2ee.labels as a whole when set.
     */
    e2eeLabels?: Record<string, string>;
    enableDisplayNameInStats?: boolean;
    enableEmailInStats?: boolean;
    enableForcedReload?: boolean;
    enableInsecureRoomNameWarning?: boolean;
    enableLobbyChat?: boolean;
    /**
     * Forced to false, like the two keys after it, when audioQuality.stereo is true.
     */
    enableNoAudioDetection?: boolean;
    enableNoisyMicDetection?: boolean;
    enableTalkWhileMuted?: boolean;
    enableWelcomePage?: boolean;
    etherpad_base?: string;
    externalInvitation?: boolean;
    /**
     * Fills recordingService.enabled only where that is missing, whereas liveStreamingEnabled
     * overrides its section's field.
     */
    fileRecordingsServiceEnabled?: boolean;
    fileRecordingsServiceSharingEnabled?: boolean;
    /**
     * On SET_CONFIG stageFilmstripParticipants becomes the setting maxStageParticipants. A 0 is
     * copied too, since only undefined is skipped.
     */
    filmstrip?: { stageFilmstripParticipants?: number; [key: string]: any };
    flags?: Record<string, any>;
    focusUserJid?: string;
    giphy?: {
        enabled?: boolean;
        sdkKey?: string;
        displayMode?: string;
        tileTime?: number;
        rating?: string;
        proxyUrl?: string;
    };
    helpCentreURL?: string;
    hideAddRoomButton?: boolean;
    hideConferenceSubject?: boolean;
    hideConferenceTimer?: boolean;
    hideLobbyButton?: boolean;
    hideParticipantsStats?: boolean;
    hideRecordingLabel?: boolean;
    /**
     * Handed to the connection as it is. The configuration made up for a deployment without one
     * derives these from the address: "localhost" gives the domain "localhost" and the muc
     * "conference.localhost".
     */
    hosts?: {
        domain?: string;
        muc?: string;
        anonymousdomain?: string;
        authdomain?: string;
        focus?: string;
        [key: string]: any;
    };
    iAmRecorder?: boolean;
    iAmSipGateway?: boolean;
    inviteServiceCallFlowsUrl?: string;
    inviteServiceUrl?: string;
    legalUrls?: { helpCentre?: string; privacy?: string; terms?: string; security?: string };
    liveStreaming?: {
        enabled?: boolean;
        validatorRegExpString?: string;
    };
    liveStreamingEnabled?: boolean;
    lobby?: { autoKnock?: boolean; enableChat?: boolean };
    localSubject?: string;
    logging?: Record<string, any>;
    maxFullResolutionParticipants?: number;
    notifications?: string[];
    oldConfig?: any;
    opusMaxAverageBitrate?: number;
    /**
     * The user's disableP2P setting, once defined, decides enabled after each SET_CONFIG; the
     * other fields are kept.
     */
    p2p?: { enabled?: boolean; [key: string]: any };
    participantsPane?: {
        enabled?: boolean;
        hideModeratorSettingsTab?: boolean;
        hideMoreActionsButton?: boolean;
        hideMuteAllButton?: boolean;
    };
    peopleSearchQueryTypes?: string[];
    peopleSearchUrl?: string;
    preferredTranscribeLanguage?: string;
    prejoinConfig?: { enabled?: boolean; hideDisplayName?: boolean };
    /**
     * Gives way to prejoinConfig.enabled, also when that is false.
     */
    prejoinPageEnabled?: boolean;
    readOnlyName?: boolean;
    recordingLimit?: { limit?: number; appName?: string; appURL?: string };
    recordings?: { suggestRecording?: boolean };
    recordingService?: { enabled?: boolean; sharingEnabled?: boolean; hideStorageWarning?: boolean };
    recordingSharingUrl?: string;
    remoteVideoMenu?: { disabled?: boolean; disableKick?: boolean; disablePrivateChat?: boolean };
    replaceParticipant?: string | boolean;
    requireDisplayName?: boolean;
    /**
     * A feature flag of the same name replaces this after SET_CONFIG.
     */
    resolution?: number | string;
    roomPasswordNumberOfDigits?: number;
    salesforceUrl?: string;
    securityUi?: { hideLobbyButton?: boolean; disableLobbyPassword?: boolean };
    sipInviteUrl?: string;
    /**
     * The flat disableSpeakerStatsSearch and speakerStatsOrder fill disableSearch and order only
     * where these are missing.
     */
    speakerStats?: { disabled?: boolean; disableSearch?: boolean; order?: string[] };
    speakerStatsOrder?: string[];
    startAudioMuted?: number;
    startAudioOnly?: boolean;
    startLastN?: number;
    startScreenSharing?: boolean;
    startSilent?: boolean;
    startVideoMuted?: number;
    startWithAudioMuted?: boolean;
    startWithVideoMuted?: boolean;
    /**
     * Copied to audioQuality.stereo unless that is already given; the section's value is the one
     * that counts later.
     */
    stereo?: boolean;
    subject?: string;
    testing?: { testMode?: boolean; skipInterimTranscriptions?: boolean };
    tileView?: { disabled?: boolean; numberOfVisibleTiles?: number };
    tokenAuthUrl?: string;
    tokenAuthUrlAutoRedirect?: boolean;
    tokenLogoutUrl?: string;
    /**
     * Stays undefined when the deployment gives no list, except with disableProfile.
     */
    toolbarButtons?: string[];
    toolbarConfig?: { alwaysVisible?: boolean };
    transcribeWithAppLanguage?: boolean;
    transcribingEnabled?: boolean;
    /**
     * Four of these fields have flat counterparts, and here the flat ones win.
     */
    transcription?: {
        enabled?: boolean;
        autoTranscribeOnRecord?: boolean;
        useAppLanguage?: boolean;
        preferredLanguage?: string;
        translationLanguages?: string[];
        translationLanguagesHead?: string[];
    };
    vaasConferenceCreatorUrl?: string;
    vaasTokenUrl?: string;
    videoQuality?: Record<string, any>;
    webhookProxyUrl?: string;
    websocket?: string;
    /**
     * Normalization always leaves this section in place, though disabled may still be undefined.
     */
    welcomePage?: { disabled?: boolean };
    whiteboard?: { enabled?: boolean; collabServerBaseUrl?: string; userLimit?: number; limitUrl?: string };
}

/** A key, or the way to one inside of a section. */
export type ConfigPath = keyof Config | `${keyof Config}.${string}`;

export interface ConfigError {
    name?: string;
    message?: string;
    /** How the meeting was asked for that could not be opened. */
    attempt?: { url: string; hidePrejoin: boolean };
}

/** While it loads there is only `locationURL`, after a failure only `error`. */
export interface ConfigState extends Config {
    /**
     * Cleared when a load starts and again by SET_CONFIG.
     */
    error?: ConfigError;
    /**
     * Compared by identity, so an equal URL in another object doesn't match. While it is set,
     * isAtLocation is false, and invite links fall back on it if the connection has no address
     * yet.
     */
    locationURL?: URL;
}

/**
 * Merges into the interfaces of the store's module, so that this feature's state and actions are
 * typed wherever the store is used.
 */
declare module '../redux/types' {
    interface RootState {
        'features/base/config': ConfigState;
    }
    interface Actions {
        CONFIG_WILL_LOAD: { locationURL: URL; room?: string };
        /**
         * Has to carry the very URL object of the CONFIG_WILL_LOAD it belongs to, or the reducer
         * ignores it.
         */
        LOAD_CONFIG_ERROR: { error: ConfigError; locationURL: URL };
        SET_CONFIG: { config: Config };
        /**
         * Merged deeply into the state, whereas OVERWRITE_CONFIG replaces whole top-level keys.
         */
        UPDATE_CONFIG: { config: Config };
        OVERWRITE_CONFIG: { config: Config };
    }
}
