/*
 * Draws the camera button from the three states of getDeviceState. The button looks toggled when
 * the camera is off, and a pending camera keeps the plain icon, half faded. A press hands
 * handleToggleVideoMuted whether the camera is to be muted.
 */
import { getFeatureFlag } from '../../base/flags/functions';
import { IconVideo, IconVideoOff } from '../../base/icons/constants';
import { MEDIA_TYPE } from '../../base/media/constants';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { ToolbarButton } from '../../base/toolbox/components/ToolbarButton';
import type { ToolbarButtonProps } from '../../base/toolbox/types';
import { handleToggleVideoMuted } from '../actions';
import { getDeviceState, isVideoMuteButtonDisabled } from '../functions';
import { pending } from '../styles';

export function VideoMuteButton(props: ToolbarButtonProps) {
    const dispatch = useDispatch();
    // Pending counts as on here: device !== 'off' is then true, so a camera that is still opening
    // is turned off again by the next press.
    const device = useSelector(state => getDeviceState(state, MEDIA_TYPE.VIDEO));

    // The styles stand after the spread of props. Before it, the caller's own styles would replace
    // the faded ones.
    return (
        <ToolbarButton
            accessibilityLabel='toolbar.accessibilityLabel.videomute'
            disabled={useSelector(isVideoMuteButtonDisabled)}
            icon={IconVideo}
            label='toolbar.videomute'
            onClick={() => dispatch(handleToggleVideoMuted(device !== 'off', true))}
            toggled={device === 'off'}
            toggledAccessibilityLabel='toolbar.accessibilityLabel.videounmute'
            toggledIcon={IconVideoOff}
            toggledLabel='toolbar.videounmute'
            visible={useSelector(state => getFeatureFlag(state, 'video-mute.enabled', true))}
            {...props}
            styles={device === 'pending' ? pending(props.styles) : props.styles}
        />
    );
}
