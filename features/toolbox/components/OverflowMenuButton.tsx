import { openSheet } from '../../base/dialog/actions';
import { OVERFLOW_MENU_ENABLED } from '../../base/flags/constants';
import { getFeatureFlag } from '../../base/flags/functions';
import { IconDotsHorizontal } from '../../base/icons/constants';
import { AbstractToolbarButton } from '../../base/toolbox/components/AbstractToolbarButton';
import { connectButton } from '../../base/toolbox/components/connectButton';

class Button extends AbstractToolbarButton {
    override accessibilityLabel = 'toolbar.accessibilityLabel.moreActions';
    override icon = IconDotsHorizontal;
    override label = 'toolbar.moreActions';

    override _handleClick() {
        this.props.dispatch(openSheet('OverflowMenu'));
    }
}

export const OverflowMenuButton = connectButton(Button, state => ({
    visible: getFeatureFlag(state, OVERFLOW_MENU_ENABLED, true)
}));
