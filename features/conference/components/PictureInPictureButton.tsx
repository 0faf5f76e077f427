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
        Boolean(getFeatureFlag(state, 'pip.enabled')) &&
        Boolean(host.PictureInPicture?.SUPPORTED) &&
        (!isLocalVideoTrackDesktop(state) || getFeatureFlag(state, 'pip-while-screen-sharing.enabled', false))
}));
