import { createToolbarEvent } from '../../analytics/events';
import { sendAnalytics } from '../../analytics/functions';
import { getFeatureFlag } from '../../base/flags/functions';
import { IconTileView } from '../../base/icons/constants';
import { AbstractToolbarButton } from '../../base/toolbox/components/AbstractToolbarButton';
import { connectButton } from '../../base/toolbox/components/connectButton';
import type { ConnectedButtonProps } from '../../base/toolbox/types';
import { setTileView } from '../../video-layout/actions';
import { shouldDisplayTileView } from '../../video-layout/functions';
import { logger } from '../logger';

interface Props extends ConnectedButtonProps {
    _tileViewEnabled: boolean;
}

class Button extends AbstractToolbarButton<Props> {
    override accessibilityLabel = 'toolbar.accessibilityLabel.enterTileView';
    override toggledAccessibilityLabel = 'toolbar.accessibilityLabel.exitTileView';
    override icon = IconTileView;
    override label = 'toolbar.enterTileView';
    override toggledLabel = 'toolbar.exitTileView';

    override _handleClick() {
        const enable = !this._isToggled();

        sendAnalytics(createToolbarEvent('tileview.button', { is_enabled: enable }));
        logger.debug(`Tile view ${enable ? 'enable' : 'disable'}`);
        this.props.dispatch(setTileView(enable));
    }

    override _isToggled() {
        return this.props._tileViewEnabled;
    }
}

export const TileViewButton = connectButton(Button, state => ({
    _tileViewEnabled: shouldDisplayTileView(state),
    visible: getFeatureFlag(state, 'tile-view.enabled', true)
}));
