/*
 * Toolbar button that takes the user to the whiteboard, shown while the board is available to
 * them.
 */
import { IconWhiteboard } from '../../base/icons/constants';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { ToolbarButton } from '../../base/toolbox/components/ToolbarButton';
import type { ToolbarButtonProps } from '../../base/toolbox/types';
import { openWhiteboard } from '../actions';
import { isWhiteboardButtonVisible } from '../functions';

export function WhiteboardButton(props: ToolbarButtonProps) {
    const dispatch = useDispatch();

    // The props are spread last, so whoever places the button can replace each value set here, the
    // visibility and the click included.
    return (
        <ToolbarButton
            accessibilityLabel='toolbar.accessibilityLabel.showWhiteboard'
            icon={IconWhiteboard}
            label='toolbar.showWhiteboard'
            onClick={() => dispatch(openWhiteboard())}
            visible={useSelector(isWhiteboardButtonVisible)}
            {...props}
        />
    );
}
