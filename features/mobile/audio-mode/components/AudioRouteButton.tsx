import { openSheet } from '../../../base/dialog/actions';
import { IconVolumeUp } from '../../../base/icons/constants';
import { AbstractToolbarButton } from '../../../base/toolbox/components/AbstractToolbarButton';
import { connectButton } from '../../../base/toolbox/components/connectButton';
import { host } from '../../host/modules';

class Button extends AbstractToolbarButton {
    override accessibilityLabel = 'toolbar.accessibilityLabel.audioRoute';
    override icon = IconVolumeUp;
    override label = 'toolbar.audioRoute';

    override _handleClick() {
        this.props.dispatch(openSheet('AudioRoutePicker'));
    }
}

export const AudioRouteButton = connectButton(Button, () => ({ visible: Boolean(host.AudioMode) }));
