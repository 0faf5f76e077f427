import { IconHangup } from '../../base/icons/constants';
import { AbstractToolbarButton } from '../../base/toolbox/components/AbstractToolbarButton';
import { connectButton } from '../../base/toolbox/components/connectButton';
import { leaveMeeting } from '../actions';

class Button extends AbstractToolbarButton {
    override accessibilityLabel = 'toolbar.accessibilityLabel.hangup';
    override icon = IconHangup;
    override label = 'toolbar.hangup';

    override _handleClick() {
        this.props.dispatch(leaveMeeting());
    }
}

export const HangupButton = connectButton(Button);
