/*
 * Describes the switches of the settings as data: each row pairs selectors that read the state
 * with a thunk that changes it. Plain rows come from `setting`, which binds a label to one boolean
 * setting. Notices, moderator options and crash reporting bring their own logic. Thunks that need
 * other values read them at the moment of the press, since the rows themselves hold no state.
 */
import { Alert } from 'react-native';

import { setFollowMe, setStartMutedPolicy, setStartReactionsMuted } from '../base/conference/actions';
import { getConferenceState } from '../base/conference/functions';
import { host } from '../base/host/modules';
import { i18nInstance } from '../base/i18n/i18next';
import type { RootState, Thunk } from '../base/redux/types';
import { updateSettings } from '../base/settings/actions';
import type { SettingsState } from '../base/settings/types';
import { REACTION_SOUND } from '../reactions/constants';
import { isReactionsEnabled } from '../reactions/functions';
import { getNotificationsMap } from './functions';

/** A switch of the settings. What it does takes effect at once. */
export interface SwitchRow {
    /**
     * A catalogue key, which also serves as the React key and the test id of the row.
     */
    labelKey: string;
    isOn: (state: RootState) => unknown;
    /**
     * Gets the wanted new value, not the current one.
     */
    change: (on: boolean) => Thunk;
    isVisible?: (state: RootState) => boolean;
    isDisabled?: (state: RootState) => unknown;
}

/**
 * The names of all settings that hold a boolean. Other keys map to `never` and drop out of the
 * union, so `setting` can't be given `displayName`, which is a string. `-?` and `NonNullable` keep
 * optional settings from adding undefined.
 */
type Switch = {
    [K in keyof SettingsState]-?: NonNullable<SettingsState[K]> extends boolean ? K : never;
}[keyof SettingsState];

/**
 * `more` is spread last, so it can replace `isOn` or `change` as well as add conditions.
 */
const setting = (labelKey: string, key: Switch, more: Partial<SwitchRow> = {}): SwitchRow => ({
    labelKey,
    isOn: state => state['features/base/settings'][key],
    change: on => dispatch => {
        dispatch(updateSettings({ [key]: on }));
    },
    ...more
});

export const generalRows = [setting('videothumbnail.hideSelfView', 'disableSelfView')];

export const conferenceRows = [
    setting('settingsView.startCarModeInLowBandwidthMode', 'startCarMode'),
    setting('settingsView.startWithAudioMuted', 'startWithAudioMuted'),
    setting('settingsView.startWithVideoMuted', 'startWithVideoMuted')
];

export const soundRows = [
    setting('settings.reactions', 'soundsReactions', {
        isVisible: isReactionsEnabled,
        // The user's own choice gives way while reactions are muted for the meeting or the
        // deployment has disabled the sound. The row stays in view and still shows the stored
        // value.
        isDisabled: state =>
            getConferenceState(state).startReactionsMuted ||
            state['features/base/config'].disabledSounds?.includes(REACTION_SOUND)
    }),
    setting('settings.incomingMessage', 'soundsIncomingMessage'),
    setting('settings.participantJoined', 'soundsParticipantJoined'),
    setting('settings.participantLeft', 'soundsParticipantLeft'),
    setting('settings.talkWhileMuted', 'soundsTalkWhileMuted'),
    setting('settings.participantKnocking', 'soundsParticipantKnocking')
];

/** The switch of one kind of notice, by the catalogue key that names it. */
export const noticeRow = (key: string): SwitchRow => ({
    labelKey: key,
    isOn: state => getNotificationsMap(state)[key],
    // The action carries the whole map, so the other notices are copied from the current state and
    // only `key` is changed.
    change: on => (dispatch, getState) => {
        dispatch(updateSettings({ userSelectedNotifications: { ...getNotificationsMap(getState()), [key]: on } }));
    }
});

/** What a moderator decides for everybody in the meeting. */
export const moderatorRows: SwitchRow[] = [
    {
        labelKey: 'settings.startAudioMuted',
        isOn: state => getConferenceState(state).startAudioMutedPolicy,
        // `setStartMutedPolicy` takes audio and video together, so the half that isn't being
        // switched is passed on as it stands. Turning audio on while the video policy is unset
        // dispatches `(true, false)`. The video row mirrors this.
        change: on => (dispatch, getState) => {
            dispatch(setStartMutedPolicy(on, Boolean(getConferenceState(getState()).startVideoMutedPolicy)));
        }
    },
    {
        labelKey: 'settings.startVideoMuted',
        isOn: state => getConferenceState(state).startVideoMutedPolicy,
        change: on => (dispatch, getState) => {
            dispatch(setStartMutedPolicy(Boolean(getConferenceState(getState()).startAudioMutedPolicy), on));
        }
    },
    {
        labelKey: 'settings.followMe',
        isOn: state => getConferenceState(state).followMeEnabled,
        change: on => dispatch => {
            dispatch(setFollowMe(on));
        }
    },
    {
        labelKey: 'settings.startReactionsMuted',
        isOn: state => getConferenceState(state).startReactionsMuted,
        isVisible: state => !state['features/base/config'].disableReactionsModeration,
        // Also sets the moderator's own reaction sounds to the opposite: muting turns them off,
        // and lifting the mute turns them on whatever they were before.
        change: on => dispatch => {
            dispatch(setStartReactionsMuted(on, true));
            dispatch(updateSettings({ soundsReactions: !on }));
        }
    }
];

export const advancedRows = [
    setting('settingsView.disableCallIntegration', 'disableCallIntegration'),
    setting('settingsView.disableP2P', 'disableP2P'),
    setting('settingsView.disableCrashReporting', 'disableCrashReporting', {
        isVisible: () => Boolean(host.AppInfo.GOOGLE_SERVICES_ENABLED),
        // Replaces the plain `change` of `setting`. Turning the switch on stores nothing until the
        // user confirms, while turning it off takes effect at once.
        change: on => dispatch => {
            const store = () => dispatch(updateSettings({ disableCrashReporting: on }));

            if (on) {
                askBeforeSilence(store);
            } else {
                store();
            }
        }
    })
];

/**
 * Uses the i18next instance directly, because a hook can't run outside a component. Cancel has no
 * handler, so the alert closes and the setting stays as it was. The test presses these buttons by
 * position, confirm at 0 and cancel at 1.
 */
function askBeforeSilence(onConfirmed: () => void) {
    const { t } = i18nInstance;

    Alert.alert(t('settingsView.alertTitle'), t('settingsView.disableCrashReportingWarning'), [
        { text: t('settingsView.alertOk'), onPress: onConfirmed },
        { text: t('settingsView.alertCancel') }
    ]);
}
