import { IconCameraRefresh } from '../../base/icons/constants';
import { toggleCameraFacingMode } from '../../base/media/actions';
import { MEDIA_TYPE } from '../../base/media/constants';
import { AbstractToolbarButton } from '../../base/toolbox/components/AbstractToolbarButton';
import { connectButton } from '../../base/toolbox/components/connectButton';
import type { ConnectedButtonProps } from '../../base/toolbox/types';
import { isLocalTrackMuted } from '../../base/tracks/functions';

interface Props extends ConnectedButtonProps {
    _videoMuted: boolean;
}

/** Goes from the camera on the one side of the phone to that on the other. */
class Button extends AbstractToolbarButton<Props> {
    override accessibilityLabel = 'toolbar.accessibilityLabel.toggleCamera';
    override icon = IconCameraRefresh;
    override label = 'toolbar.toggleCamera';

    override _handleClick() {
        this.props.dispatch(toggleCameraFacingMode());
    }

    override _isDisabled() {
        return this.props._videoMuted;
    }
}

export const ToggleCameraButton = connectButton(Button, state => ({
    _videoMuted: isLocalTrackMuted(state['features/base/tracks'], MEDIA_TYPE.VIDEO)
}));
