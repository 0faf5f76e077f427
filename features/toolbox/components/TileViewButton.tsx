/*
 * Draws the toolbar button that switches the tiles on and off. Its state comes from
 * shouldDisplayTileView, so it is lit as well when nobody chose tiles and the client shows them by
 * itself. A press hands the opposite of what is shown to setTileView.
 */
import { createToolbarEvent } from '../../analytics/events';
import { sendAnalytics } from '../../analytics/functions';
import { getFeatureFlag } from '../../base/flags/functions';
import { IconTileView } from '../../base/icons/constants';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { ToolbarButton } from '../../base/toolbox/components/ToolbarButton';
import type { ToolbarButtonProps } from '../../base/toolbox/types';
import { setTileView } from '../../video-layout/actions';
import { shouldDisplayTileView } from '../../video-layout/functions';
import { logger } from '../logger';

export function TileViewButton(props: ToolbarButtonProps) {
    const dispatch = useDispatch();
    const tileView = useSelector(shouldDisplayTileView);

    return (
        <ToolbarButton
            accessibilityLabel='toolbar.accessibilityLabel.enterTileView'
            icon={IconTileView}
            label='toolbar.enterTileView'
            onClick={() => {
                // is_enabled tells the state after the press, not the one before it.
                sendAnalytics(createToolbarEvent('tileview.button', { is_enabled: !tileView }));
                logger.debug(`Tile view ${tileView ? 'disable' : 'enable'}`);
                // With three people and no choice yet, tileView is true and the press sends false.
                // That is a choice, unlike undefined, which would leave the decision to the
                // client.
                dispatch(setTileView(!tileView));
            }}
            toggled={tileView}
            toggledAccessibilityLabel='toolbar.accessibilityLabel.exitTileView'
            toggledLabel='toolbar.exitTileView'
            visible={useSelector(state => getFeatureFlag(state, 'tile-view.enabled', true))}
            {...props}
        />
    );
}
