import { getFeatureFlag } from '../../base/flags/functions';
import { IconVideo, IconVideoOff } from '../../base/icons/constants';
import { MEDIA_TYPE } from '../../base/media/constants';
import { AbstractToolbarButton } from '../../base/toolbox/components/AbstractToolbarButton';
import { connectButton } from '../../base/toolbox/components/connectButton';
import type { ConnectedButtonProps } from '../../base/toolbox/types';
import { isLocalTrackMuted } from '../../base/tracks/functions';
import { handleToggleVideoMuted } from '../actions';
import { isVideoMuteButtonDisabled } from '../functions';

interface Props extends ConnectedButtonProps {
    _disabled: boolean;
    _videoMuted: boolean;
}

class Button extends AbstractToolbarButton<Props> {
    override accessibilityLabel = 'toolbar.accessibilityLabel.videomute';
    override toggledAccessibilityLabel = 'toolbar.accessibilityLabel.videounmute';
    override icon = IconVideo;
    override toggledIcon = IconVideoOff;
    override label = 'toolbar.videomute';
    override toggledLabel = 'toolbar.videounmute';

    override _handleClick() {
        this.props.dispatch(handleToggleVideoMuted(!this._isToggled(), true));
    }

    override _isDisabled() {
        return this.props._disabled;
    }

    override _isToggled() {
        return this.props._videoMuted;
    }
}

export const VideoMuteButton = connectButton(Button, state => ({
    _disabled: isVideoMuteButtonDisabled(state),
    _videoMuted: isLocalTrackMuted(state['features/base/tracks'], MEDIA_TYPE.VIDEO),
    visible: getFeatureFlag(state, 'video-mute.enabled', true)
}));
