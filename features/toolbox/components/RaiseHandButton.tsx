import { createToolbarEvent } from '../../analytics/events';
import { sendAnalytics } from '../../analytics/functions';
import { getFeatureFlag } from '../../base/flags/functions';
import { IconRaiseHand } from '../../base/icons/constants';
import { raiseHand } from '../../base/participants/actions';
import { getLocalParticipant, hasRaisedHand } from '../../base/participants/functions';
import { AbstractToolbarButton } from '../../base/toolbox/components/AbstractToolbarButton';
import { connectButton } from '../../base/toolbox/components/connectButton';
import type { ConnectedButtonProps } from '../../base/toolbox/types';

interface Props extends ConnectedButtonProps {
    _raisedHand: boolean;
}

class Button extends AbstractToolbarButton<Props> {
    override accessibilityLabel = 'toolbar.accessibilityLabel.raiseHand';
    override icon = IconRaiseHand;
    override label = 'toolbar.raiseYourHand';
    override toggledLabel = 'toolbar.lowerYourHand';

    override _handleClick() {
        const enable = !this._isToggled();

        sendAnalytics(createToolbarEvent('raise.hand', { enable }));
        this.props.dispatch(raiseHand(enable));
    }

    override _isToggled() {
        return this.props._raisedHand;
    }
}

export const RaiseHandButton = connectButton(Button, state => ({
    _raisedHand: hasRaisedHand(getLocalParticipant(state)),
    visible: getFeatureFlag(state, 'raise-hand.enabled', true)
}));
