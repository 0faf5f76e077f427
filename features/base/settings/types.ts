/**
 * Describes the user's settings and adds them to the store's types. All fields are optional, so a
 * state such as { email } is valid and readers must cope with undefined. The declarations at the
 * end join the slice to RootState and SETTINGS_UPDATED to Actions.
 */
export interface SettingsState {
    avatarURL?: string;
    cameraDeviceId?: string;
    disableCallIntegration?: boolean;
    disableCrashReporting?: boolean;
    disableP2P?: boolean;
    disableSelfView?: boolean;
    displayName?: string;
    email?: string;
    hideShareAudioHelper?: boolean;
    localFlipX?: boolean;
    maxStageParticipants?: number;
    micDeviceId?: string;
    /** The server for meetings that are given without one. */
    serverURL?: string;
    soundsIncomingMessage?: boolean;
    soundsParticipantJoined?: boolean;
    soundsParticipantKnocking?: boolean;
    soundsParticipantLeft?: boolean;
    soundsReactions?: boolean;
    soundsTalkWhileMuted?: boolean;
    startAudioOnly?: boolean;
    startCarMode?: boolean;
    startWithAudioMuted?: boolean;
    startWithVideoMuted?: boolean;
    userSelectedAudioOutputDeviceId?: string;
    userSelectedAudioOutputDeviceLabel?: string;
    userSelectedCameraDeviceId?: string;
    userSelectedCameraDeviceLabel?: string;
    userSelectedMicDeviceId?: string;
    userSelectedMicDeviceLabel?: string;
    /**
     * Keyed by names such as "notify.chatMessages". Whoever changes one entry must send the others
     * along, because the reducer merges only the top level.
     */
    userSelectedNotifications?: Record<string, boolean>;
    userSelectedSkipPrejoin?: boolean;
}

declare module '../redux/types' {
    interface RootState {
        'features/base/settings': SettingsState;
    }
    interface Actions {
        SETTINGS_UPDATED: { settings: Partial<SettingsState> };
    }
}
