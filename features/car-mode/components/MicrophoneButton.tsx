/*
 * Draws a round button that switches the local microphone and doubles as push-to-talk. Touch-down
 * toggles at once and notes in a ref whether the microphone was off, a long press marks that same
 * ref, and the release or an unmounting reads both marks to decide whether to mute again. The
 * order matters, since each step relies on what the one before has written. The mute state itself
 * lives in the store; the ref describes only the current touch.
 */
import { useCallback, useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, TouchableOpacity, View } from 'react-native';

import { ACTION_SHORTCUT_PRESSED, ACTION_SHORTCUT_RELEASED, createShortcutEvent } from '../../analytics/events';
import { sendAnalytics } from '../../analytics/functions';
import { muteLocal } from '../../av-moderation/actions';
import { getFeatureFlag } from '../../base/flags/functions';
import { IconView } from '../../base/icons/components/IconView';
import { IconMic, IconMicSlash } from '../../base/icons/constants';
import { MEDIA_TYPE } from '../../base/media/constants';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import type { RootState, Thunk } from '../../base/redux/types';
import { AppTheme } from '../../base/theme/constants';
import { getDeviceState, isAudioMuteButtonDisabled } from '../../toolbox/functions';

/** Its height and width. */
export const MICROPHONE_SIZE = 180;

const LONG_PRESS = 'long.press';
const PUSH_TO_TALK = 'push.to.talk';

/**
 * The button tells three results apart: 'on' colours the border, 'off' shows the crossed icon, and
 * 'pending' fades the icon.
 */
const getMicrophone = (state: RootState) => getDeviceState(state, MEDIA_TYPE.AUDIO);

/** A tap turns the microphone on or off. Held down while it is off, it is on until it is let go. */
export function MicrophoneButton() {
    const { t } = useTranslation();
    const dispatch = useDispatch();
    const microphone = useSelector(getMicrophone);
    const muted = microphone === 'off';
    const disabled = useSelector(isAudioMuteButtonDisabled);
    const enabled = useSelector(state => getFeatureFlag(state, 'audio-mute.enabled', true));
    // What counts is the microphone at touch-down: the first unmuting may take longer than a long press.
    const press = useRef({ isLong: false, wasMuted: false });

    const endPress = useCallback(
        (isLong: boolean) => {
            const { wasMuted } = press.current;

            // Cleared before anything else happens, so a press ends once: an unmounting after the
            // release finds wasMuted false and does nothing.
            press.current = { isLong: false, wasMuted: false };
            // A short tap on a muted microphone (true, false) leaves it on, and a long hold on a
            // live one (false, true) leaves it muted. Only true and true mutes again.
            if (wasMuted && isLong) {
                sendAnalytics(createShortcutEvent(PUSH_TO_TALK, ACTION_SHORTCUT_RELEASED, undefined, LONG_PRESS));
                dispatch(muteLocal(true, MEDIA_TYPE.AUDIO));
            }
        },
        [dispatch]
    );

    // Nobody lets go of a button that is gone.
    useEffect(() => () => endPress(true), [endPress]);

    // Stands below the hooks, which have to run in the same order at each render.
    if (!enabled) {
        return null;
    }

    return (
        <TouchableOpacity
            accessibilityLabel={t(`toolbar.accessibilityLabel.${muted ? 'unmute' : 'mute'}`)}
            accessibilityRole='button'
            accessibilityState={{ disabled }}
            delayPressIn={0}
            onLongPress={() => {
                press.current.isLong = true;
                if (press.current.wasMuted) {
                    sendAnalytics(createShortcutEvent(PUSH_TO_TALK, ACTION_SHORTCUT_PRESSED, undefined, LONG_PRESS));
                }
            }}
            onPressIn={() => {
                // Dispatch hands back the thunk's result, so toggling and remembering the earlier
                // state are one step.
                press.current.wasMuted = dispatch(toggleMicrophone());
            }}
            onPressOut={() => endPress(press.current.isLong)}
            style={[styles.button, microphone === 'on' && styles.live, disabled && styles.disabled]}
            testID='carmode.microphone'
        >
            <IconView
                color={palette.text01}
                size={81}
                src={muted ? IconMicSlash : IconMic}
                style={microphone === 'pending' && styles.disabled}
            />
            {/* The icon changes while a finger is on it, and a touch ends with what it began on. */}
            <View style={StyleSheet.absoluteFill} />
        </TouchableOpacity>
    );
}

/** Tells whether it was off and may be turned on. */
const toggleMicrophone = (): Thunk<boolean> => (dispatch, getState) => {
    const state = getState();

    // The touchable gets the disabled state only for accessibility and looks, so a touch still
    // arrives here and is turned down. The false also keeps the release from muting.
    if (isAudioMuteButtonDisabled(state)) {
        return false;
    }
    // A pending microphone does not count as off, so touching it then asks for muting.
    const wasMuted = getMicrophone(state) === 'off';

    dispatch(muteLocal(!wasMuted, MEDIA_TYPE.AUDIO));

    return wasMuted;
};

const { palette } = AppTheme;

const styles = StyleSheet.create({
    button: {
        alignItems: 'center',
        backgroundColor: palette.ui03,
        borderColor: palette.ui03,
        borderRadius: MICROPHONE_SIZE / 2,
        borderWidth: 4,
        height: MICROPHONE_SIZE,
        justifyContent: 'center',
        width: MICROPHONE_SIZE
    },
    disabled: {
        opacity: 0.5
    },
    live: {
        borderColor: palette.success01
    }
});
