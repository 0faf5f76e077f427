/*
 * Starts or stops sharing the screen. Whether the local video track is a desktop track decides
 * both the label and what a press asks for, so the button follows the track rather than its own
 * presses.
 */
import { getFeatureFlag } from '../../base/flags/functions';
import { IconScreenshare } from '../../base/icons/constants';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { ToolbarButton } from '../../base/toolbox/components/ToolbarButton';
import type { ToolbarButtonProps } from '../../base/toolbox/types';
import { toggleScreensharing } from '../../base/tracks/actions';
import { isLocalVideoTrackDesktop } from '../../base/tracks/functions';
import { isDesktopShareButtonDisabled } from '../functions';

export function ScreenSharingButton(props: ToolbarButtonProps) {
    const dispatch = useDispatch();
    // While the camera or nothing is sent this is false, so a press passes true and starts
    // sharing; during a share it passes false.
    const sharing = useSelector(isLocalVideoTrackDesktop);

    return (
        <ToolbarButton
            accessibilityLabel='toolbar.accessibilityLabel.shareYourScreen'
            disabled={useSelector(isDesktopShareButtonDisabled)}
            icon={IconScreenshare}
            label='toolbar.startScreenSharing'
            onClick={() => dispatch(toggleScreensharing(!sharing))}
            toggled={sharing}
            toggledLabel='toolbar.stopScreenSharing'
            visible={useSelector(state => getFeatureFlag(state, 'android.screensharing.enabled', true))}
            {...props}
        />
    );
}
