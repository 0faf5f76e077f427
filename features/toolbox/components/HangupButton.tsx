import { connectButton } from '../../base/toolbox/components/connectButton';
import { leaveMeeting } from '../actions';
import { AbstractHangupButton } from './AbstractHangupButton';

class Button extends AbstractHangupButton {
    override accessibilityLabel = 'toolbar.accessibilityLabel.hangup';
    override label = 'toolbar.hangup';

    override _doHangup() {
        this.props.dispatch(leaveMeeting());
    }
}

export const HangupButton = connectButton(Button);
