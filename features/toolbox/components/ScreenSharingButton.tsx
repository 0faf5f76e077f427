import { getFeatureFlag } from '../../base/flags/functions';
import { IconScreenshare } from '../../base/icons/constants';
import { AbstractToolbarButton } from '../../base/toolbox/components/AbstractToolbarButton';
import { connectButton } from '../../base/toolbox/components/connectButton';
import type { ConnectedButtonProps } from '../../base/toolbox/types';
import { toggleScreensharing } from '../../base/tracks/actions';
import { isLocalVideoTrackDesktop } from '../../base/tracks/functions';
import { isDesktopShareButtonDisabled } from '../functions';

interface Props extends ConnectedButtonProps {
    _disabled: boolean;
    _screensharing: boolean;
}

class Button extends AbstractToolbarButton<Props> {
    override accessibilityLabel = 'toolbar.accessibilityLabel.shareYourScreen';
    override icon = IconScreenshare;
    override label = 'toolbar.startScreenSharing';
    override toggledLabel = 'toolbar.stopScreenSharing';

    override _handleClick() {
        this.props.dispatch(toggleScreensharing(!this._isToggled()));
    }

    override _isDisabled() {
        return this.props._disabled;
    }

    override _isToggled() {
        return this.props._screensharing;
    }
}

export const ScreenSharingButton = connectButton(Button, state => ({
    _disabled: isDesktopShareButtonDisabled(state),
    _screensharing: isLocalVideoTrackDesktop(state),
    visible: getFeatureFlag(state, 'android.screensharing.enabled', true)
}));
