/*
 * Plays the native side of the app for tests, with plain objects in the shape of the host's
 * modules. Their methods do nothing, except that sendEvent appends to the array the caller handed
 * in, where the events can be read in the order they came. Commands go the other way, under event
 * names from commandEvent, which a sender has to use too.
 */
import { HOST_COMMANDS, type HostModules } from '../../base/host/types';

export interface HostEvent {
    name: string;
    data: any;
}

const eventSource = { addListener: () => undefined, removeListeners: () => undefined };

/** The name of the native event by which the host sends a command. */
export const commandEvent = (command: string) => `command.${command}`;

export const AUDIO_DEVICES_EVENT = 'audio-mode.devices';

/** The modules of a host that writes down what it is told. */
export function playHost(events: HostEvent[]): HostModules {
    // Each command becomes a constant on the ExternalAPI module: one called x gives the entry x
    // with the value command.x.
    const commands = Object.fromEntries(HOST_COMMANDS.map(name => [name, commandEvent(name)]));

    return {
        AndroidSettings: { open: async () => undefined },
        AppInfo: { buildNumber: '1', sdkVersion: '1.0.0', version: '5.2.0' },
        AudioMode: {
            ...eventSource,
            AUDIO_CALL: 1,
            DEFAULT: 0,
            DEVICE_CHANGE_EVENT: AUDIO_DEVICES_EVENT,
            VIDEO_CALL: 2,
            setAudioDevice: () => undefined,
            setMode: async () => undefined
        },
        ExternalAPI: {
            ...(commands as Record<(typeof HOST_COMMANDS)[number], string>),
            ...eventSource,
            sendEvent: (name, data) => events.push({ name, data })
        },
        LocaleDetector: { locale: 'en' },
        PictureInPicture: {
            SUPPORTED: true,
            enterPictureInPicture: async () => undefined,
            setPictureInPictureEnabled: () => undefined
        },
        Proximity: { setEnabled: () => undefined },
        VLOngoingConference: { abort: () => undefined, launch: () => undefined }
    };
}
