import { getFeatureFlag } from '../../base/flags/functions';
import { IconCar } from '../../base/icons/constants';
import { AbstractToolbarButton } from '../../base/toolbox/components/AbstractToolbarButton';
import { connectButton } from '../../base/toolbox/components/connectButton';
import { navigate } from '../../mobile/navigation/conferenceNavigation';
import { screen } from '../../mobile/navigation/routes';

class Button extends AbstractToolbarButton {
    override accessibilityLabel = 'toolbar.accessibilityLabel.carmode';
    override icon = IconCar;
    override label = 'carmode.labels.buttonLabel';

    override _handleClick() {
        navigate(screen.conference.carmode);
    }
}

export const CarModeButton = connectButton(Button, state => ({
    visible: getFeatureFlag(state, 'car-mode.enabled', true)
}));
