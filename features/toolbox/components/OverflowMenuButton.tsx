/*
 * Opens the sheet that holds what the bar has no room for. The sheet is named by a string, which
 * must match the name that openSheet knows. A feature flag, on by default, can hide the button.
 */
import { openSheet } from '../../base/dialog/actions';
import { getFeatureFlag } from '../../base/flags/functions';
import { IconDotsHorizontal } from '../../base/icons/constants';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { ToolbarButton } from '../../base/toolbox/components/ToolbarButton';
import type { ToolbarButtonProps } from '../../base/toolbox/types';

export function OverflowMenuButton(props: ToolbarButtonProps) {
    const dispatch = useDispatch();

    return (
        <ToolbarButton
            accessibilityLabel='toolbar.accessibilityLabel.moreActions'
            icon={IconDotsHorizontal}
            label='toolbar.moreActions'
            onClick={() => dispatch(openSheet('OverflowMenu'))}
            visible={useSelector(state => getFeatureFlag(state, 'overflow-menu.enabled', true))}
            {...props}
        />
    );
}
