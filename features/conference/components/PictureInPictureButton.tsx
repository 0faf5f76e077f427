import { PIP_ENABLED, PIP_WHILE_SCREEN_SHARING_ENABLED } from '../../base/flags/constants';
import { getFeatureFlag } from '../../base/flags/functions';
import { IconArrowDown } from '../../base/icons/constants';
import { AbstractToolbarButton } from '../../base/toolbox/components/AbstractToolbarButton';
import { connectButton } from '../../base/toolbox/components/connectButton';
import { isLocalVideoTrackDesktop } from '../../base/tracks/functions';
import { host } from '../../mobile/host/modules';
import { enterPictureInPicture } from '../../mobile/picture-in-picture/actions';

class Button extends AbstractToolbarButton {
    override accessibilityLabel = 'toolbar.accessibilityLabel.pip';
    override icon = IconArrowDown;
    override label = 'toolbar.pip';

    override _handleClick() {
        this.props.dispatch(enterPictureInPicture());
    }
}

export const PictureInPictureButton = connectButton(Button, state => ({
    visible:
        Boolean(getFeatureFlag(state, PIP_ENABLED)) &&
        Boolean(host.PictureInPicture?.SUPPORTED) &&
        (!isLocalVideoTrackDesktop(state) || getFeatureFlag(state, PIP_WHILE_SCREEN_SHARING_ENABLED, false))
}));
