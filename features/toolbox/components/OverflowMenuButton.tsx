import { openSheet } from '../../base/dialog/actions';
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
    visible: getFeatureFlag(state, 'overflow-menu.enabled', true)
}));
