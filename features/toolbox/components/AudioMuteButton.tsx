/*
 * Shows the microphone's state in the toolbar and asks av-moderation to change it on a click. The
 * state comes from the store, so the button looks toggled only once the device is reported as off.
 */
import { muteLocal } from '../../av-moderation/actions';
import { getFeatureFlag } from '../../base/flags/functions';
import { IconMic, IconMicSlash } from '../../base/icons/constants';
import { MEDIA_TYPE } from '../../base/media/constants';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { ToolbarButton } from '../../base/toolbox/components/ToolbarButton';
import type { ToolbarButtonProps } from '../../base/toolbox/types';
import { getDeviceState, isAudioMuteButtonDisabled } from '../functions';
import { pending } from '../styles';

export function AudioMuteButton(props: ToolbarButtonProps) {
    const dispatch = useDispatch();
    // Only 'off' leads to unmuting: then muteLocal gets false, while any other state, 'pending'
    // included, gives true and mutes.
    const device = useSelector(state => getDeviceState(state, MEDIA_TYPE.AUDIO));

    // Callers' props override the defaults above them, but styles come last so that the pending
    // look is kept.
    return (
        <ToolbarButton
            accessibilityLabel='toolbar.accessibilityLabel.mute'
            disabled={useSelector(isAudioMuteButtonDisabled)}
            icon={IconMic}
            label='toolbar.mute'
            onClick={() => dispatch(muteLocal(device !== 'off', MEDIA_TYPE.AUDIO))}
            toggled={device === 'off'}
            toggledAccessibilityLabel='toolbar.accessibilityLabel.unmute'
            toggledIcon={IconMicSlash}
            toggledLabel='toolbar.unmute'
            visible={useSelector(state => getFeatureFlag(state, 'audio-mute.enabled', true))}
            {...props}
            styles={device === 'pending' ? pending(props.styles) : props.styles}
        />
    );
}
