import { IconCameraRefresh } from '../../base/icons/constants';
import { toggleCameraFacingMode } from '../../base/media/actions';
import { MEDIA_TYPE } from '../../base/media/constants';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { ToolbarButton } from '../../base/toolbox/components/ToolbarButton';
import type { ToolbarButtonProps } from '../../base/toolbox/types';
import { isLocalTrackMuted } from '../../base/tracks/functions';

/** Goes from the camera on the one side of the phone to that on the other. */
export function ToggleCameraButton(props: ToolbarButtonProps) {
    const dispatch = useDispatch();

    return (
        <ToolbarButton
            accessibilityLabel='toolbar.accessibilityLabel.toggleCamera'
            disabled={useSelector(state => isLocalTrackMuted(state['features/base/tracks'], MEDIA_TYPE.VIDEO))}
            icon={IconCameraRefresh}
            label='toolbar.toggleCamera'
            onClick={() => dispatch(toggleCameraFacingMode())}
            // Without pictures, a narrow bar needs the room for its labels.
            visible={useSelector(state => !state['features/base/audio-only'].enabled)}
            {...props}
        />
    );
}
