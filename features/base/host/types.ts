import type { HostCommand, HostEvents } from './events';

export type { HostCommand } from './events';

/**
 * The modules that the host app registers for the meeting client. A module that may be missing is optional here;
 * everything else is there on every phone.
 */
export interface HostModules {
    AppInfo: {
        sdkVersion: string;
        isLiteSDK?: boolean;
        GOOGLE_SERVICES_ENABLED?: boolean;
        version: string;
        buildNumber: string;
    };
    LocaleDetector: { locale: string };
    /** Without it, events go to the callbacks in the prop `rnSdkHandlers` and there are no commands. */
    ExternalAPI?: ExternalAPIModule;
    VLOngoingConference?: { launch(): void; abort(): void };
    PictureInPicture?: {
        SUPPORTED?: boolean;
        /** Whether the meeting may shrink, as it then does when the user turns to another app. */
        setPictureInPictureEnabled(enabled: boolean): void;
        /** Rejected while it may not, and when the system refuses. */
        enterPictureInPicture(): Promise<void>;
    };
    /** While enabled, the screen is off whenever the phone is held to the ear. */
    Proximity: { setEnabled(enabled: boolean): void };
    /** Opens this app's page in the system's settings. */
    AndroidSettings: { open(): Promise<void> };
    AudioMode?: AudioModeModule;
    Dropbox?: {
        ENABLED: boolean;
        authorize(): Promise<{ token: string; rToken?: string; expireDate?: number }>;
        getDisplayName(token: string): Promise<string>;
        getSpaceUsage(token: string): Promise<{ used: number; allocated: number }>;
    };
    SplashScreen?: { hide(): void };
}

export const HOST_COMMANDS = [
    'HANG_UP',
    'SET_AUDIO_MUTED',
    'SET_VIDEO_MUTED',
    'CHANGE_LANGUAGE',
    'SEND_ENDPOINT_TEXT_MESSAGE',
    'TOGGLE_SCREEN_SHARE',
    'SET_ALIAS_NAME',
    'RETRIEVE_PARTICIPANTS_INFO',
    'OPEN_CHAT',
    'CLOSE_CHAT',
    'SEND_CHAT_MESSAGE',
    'SET_CLOSED_CAPTIONS_ENABLED',
    'TOGGLE_CAMERA'
] as const satisfies HostCommand[];

/** Native event sources take these two calls from the platform's event emitter. */
interface NativeEventSource {
    addListener(eventName: string): void;
    removeListeners(count: number): void;
}

/** Each constant holds the name of the native event under which the host sends that command. */
type ExternalAPIModule = Record<HostCommand, string> &
    NativeEventSource & { sendEvent<Name extends keyof HostEvents>(name: Name, data: HostEvents[Name]): void };

export interface AudioDevice {
    type: 'BLUETOOTH' | 'CAR' | 'EARPIECE' | 'HEADPHONES' | 'SPEAKER';
    name?: string;
    uid?: string;
    selected: boolean;
}

interface AudioModeModule extends NativeEventSource {
    /** Name of the native event that carries the device list. */
    DEVICE_CHANGE_EVENT: string;
    /** The modes of `setMode`. */
    AUDIO_CALL: number;
    DEFAULT: number;
    VIDEO_CALL: number;
    setMode(mode: number): Promise<void>;
    updateDeviceList?(): void;
    /** Gets the device's `uid`, or else its `type`. */
    setAudioDevice(device: string): void;
}
