/*
 * Holds the user's settings in the store and tells the storage registry which of them to keep. The
 * filter in persisted is built from the keys of DEFAULT_STATE, so a field missing there is not
 * stored. At APP_WILL_MOUNT old profile entries fill gaps in the state, and SETTINGS_UPDATED lays
 * its fields over it.
 */
import escapeHtml from 'lodash-es/escape';

import type { Reducer } from '../redux/types';
import type { Persisted } from '../storage/PersistedStateRegistry';
import { virelLocalStorage } from '../storage/virelLocalStorage';
import { assignIfDefined } from '../util/helpers';
import type { SettingsState } from './types';

const DEFAULT_STATE: SettingsState = {
    avatarURL: undefined,
    cameraDeviceId: undefined,
    disableCallIntegration: undefined,
    disableCrashReporting: undefined,
    disableP2P: undefined,
    disableSelfView: false,
    displayName: undefined,
    email: undefined,
    localFlipX: true,
    maxStageParticipants: 1,
    micDeviceId: undefined,
    serverURL: undefined,
    hideShareAudioHelper: false,
    soundsIncomingMessage: true,
    soundsParticipantJoined: true,
    soundsParticipantKnocking: true,
    soundsParticipantLeft: true,
    soundsTalkWhileMuted: true,
    soundsReactions: true,
    startAudioOnly: false,
    startCarMode: false,
    startWithAudioMuted: false,
    startWithVideoMuted: false,
    userSelectedAudioOutputDeviceId: undefined,
    userSelectedCameraDeviceId: undefined,
    userSelectedMicDeviceId: undefined,
    userSelectedAudioOutputDeviceLabel: undefined,
    userSelectedCameraDeviceLabel: undefined,
    userSelectedNotifications: { 'notify.chatMessages': true },
    userSelectedMicDeviceLabel: undefined,
    userSelectedSkipPrejoin: undefined
};

/** The devices in use are found anew at each start; what the user chose is kept. */
const PASSING = new Set(['cameraDeviceId', 'micDeviceId']);

/**
 * These must be strings to be usable; other fields pass with any value: 5 is refused for email but
 * accepted for maxStageParticipants.
 */
const TEXTS = new Set(['avatarURL', 'displayName', 'email', 'serverURL']);

/** Neither what was stored nor what a host gives is always what it should be. */
export const isUsable = (value: unknown, field: string): boolean => !TEXTS.has(field) || typeof value === 'string';

export const persisted: Persisted<SettingsState> = {
    isUsable,
    filter: Object.fromEntries(Object.keys(DEFAULT_STATE).map(field => [field, !PASSING.has(field)])),
    defaults: DEFAULT_STATE
};

export const reducer: Reducer<SettingsState> = (state = DEFAULT_STATE, action) => {
    switch (action.type) {
        case 'APP_WILL_MOUNT':
            // The state goes second so that its defined fields win; a displayName that is still
            // undefined takes the old one.
            return assignIfDefined<SettingsState>(readOldProfile(), state);

        case 'SETTINGS_UPDATED':
            // The merge is shallow: a key given as undefined overwrites, and a new
            // userSelectedNotifications replaces the whole record.
            return { ...state, ...action.settings };

        default:
            return state;
    }
};

/** Earlier versions kept the name and the e-mail under keys of their own. */
function readOldProfile(): SettingsState {
    const read = (key: string) => {
        const text = virelLocalStorage.getItem(key);

        // A missing key must give undefined, not null, to count as a gap. Text found is escaped,
        // so "<Anna>" becomes "&lt;Anna&gt;".
        return text === null ? undefined : escapeHtml(text);
    };

    return { displayName: read('displayname'), email: read('email') };
}
