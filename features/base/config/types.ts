/** A deployment's configuration: an open record. Named here are the keys that this client reads in several places. */
export interface Config {
    analytics?: { disabled?: boolean; rtcstatsEnabled?: boolean; [key: string]: any };
    analysis?: Record<string, any>;
    apiLogLevels?: string[];
    audioQuality?: { opusMaxAverageBitrate?: number; stereo?: boolean };
    autoKnockLobby?: boolean;
    bosh?: string;
    brandingDataUrl?: string;
    brandingRoomAlias?: string;
    breakoutRooms?: { hideAddRoomButton?: boolean; hideAutoAssignButton?: boolean; hideJoinRoomButton?: boolean };
    callDisplayName?: string;
    callHandle?: string;
    callUUID?: string;
    channelLastN?: number;
    conferenceInfo?: { alwaysVisible?: string[]; autoHide?: string[] };
    connectionIndicators?: {
        autoHide?: boolean;
        autoHideTimeout?: number;
        disabled?: boolean;
        inactiveDisabled?: boolean;
    };
    corsAvatarURLs?: string[];
    customeInviteDomain?: string;
    deeplinking?: Record<string, any>;
    defaultLocalDisplayName?: string;
    defaultLogoUrl?: string;
    defaultRemoteDisplayName?: string;
    deploymentInfo?: { region?: string; [key: string]: any };
    disableAudioLevels?: boolean;
    disableInviteFunctions?: boolean;
    disableModeratorIndicator?: boolean;
    disablePolls?: boolean;
    disableProfile?: boolean;
    disableReactions?: boolean;
    disableReactionsModeration?: boolean;
    disableRemoteMute?: boolean;
    disableSelfView?: boolean;
    disableThirdPartyRequests?: boolean;
    disabledNotifications?: string[];
    disabledSounds?: string[];
    doNotFlipLocalVideo?: boolean;
    e2ee?: { labels?: Record<string, string>; externallyManagedKey?: boolean; disabled?: boolean };
    enableForcedReload?: boolean;
    enableInsecureRoomNameWarning?: boolean;
    externalInvitation?: boolean;
    filmstrip?: Record<string, any>;
    flags?: Record<string, any>;
    gravatar?: { disabled?: boolean; baseUrl?: string };
    hiddenDomain?: string;
    hideConferenceSubject?: boolean;
    hideConferenceTimer?: boolean;
    hideDisplayName?: boolean;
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
    ignoreStartMuted?: boolean;
    legalUrls?: { helpCentre?: string; privacy?: string; terms?: string; security?: string };
    liveStreaming?: Record<string, any>;
    lobby?: { autoKnock?: boolean; enableChat?: boolean };
    localSubject?: string;
    notifications?: string[];
    p2p?: { enabled?: boolean; [key: string]: any };
    participantsPane?: Record<string, any>;
    prejoinConfig?: { enabled?: boolean; hideDisplayName?: boolean; [key: string]: any };
    readOnlyName?: boolean;
    recordingService?: { enabled?: boolean; sharingEnabled?: boolean; hideStorageWarning?: boolean };
    remoteVideoMenu?: { disabled?: boolean; disableKick?: boolean; disablePrivateChat?: boolean };
    replaceParticipant?: string | boolean;
    requireDisplayName?: boolean;
    resolution?: number;
    securityUi?: { hideLobbyButton?: boolean; disableLobbyPassword?: boolean };
    speakerStats?: { disabled?: boolean; disableSearch?: boolean; order?: string[] };
    startAudioMuted?: number;
    startAudioOnly?: boolean;
    startLastN?: number;
    startScreenSharing?: boolean;
    startSilent?: boolean;
    startVideoMuted?: number;
    startWithAudioMuted?: boolean;
    startWithVideoMuted?: boolean;
    subject?: string;
    testing?: { testMode?: boolean; [key: string]: any };
    tileView?: { disabled?: boolean; numberOfVisibleTiles?: number };
    tokenAuthUrl?: string;
    tokenAuthUrlAutoRedirect?: boolean;
    toolbarButtons?: string[];
    toolbarConfig?: { alwaysVisible?: boolean; [key: string]: any };
    transcription?: Record<string, any>;
    videoQuality?: Record<string, any>;
    websocket?: string;
    welcomePage?: { disabled?: boolean; [key: string]: any };
    whiteboard?: Record<string, any>;
    [key: string]: any;
}

/** A record that may carry how others decided to handle it; then no reload is offered. */
export interface ConfigError {
    name?: string;
    message?: string;
    recoverable?: boolean;
    /** How the meeting was asked for that could not be opened. */
    attempt?: { url: string; hidePrejoin: boolean };
}

/** While it loads there is only `locationURL`, after a failure only `error`. */
export interface ConfigState extends Config {
    error?: ConfigError;
    locationURL?: URL;
}

declare module '../redux/types' {
    interface RootState {
        'features/base/config': ConfigState;
    }
    interface Actions {
        CONFIG_WILL_LOAD: { locationURL: URL; room?: string };
        LOAD_CONFIG_ERROR: { error: ConfigError; locationURL: URL };
        SET_CONFIG: { config: Config };
        UPDATE_CONFIG: { config: Config };
        OVERWRITE_CONFIG: { config: Config };
    }
}
