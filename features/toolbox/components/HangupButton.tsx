/*
 * Leaves the meeting at one press, with no menu between. The bar uses it when the conference can't
 * be ended for all; leaveMeeting sends the analytics event, so none is sent here.
 */
import { IconHangup } from '../../base/icons/constants';
import { useDispatch } from '../../base/redux/hooks';
import { ToolbarButton } from '../../base/toolbox/components/ToolbarButton';
import type { ToolbarButtonProps } from '../../base/toolbox/types';
import { leaveMeeting } from '../actions';

export function HangupButton(props: ToolbarButtonProps) {
    const dispatch = useDispatch();

    return (
        <ToolbarButton
            accessibilityLabel='toolbar.accessibilityLabel.hangup'
            icon={IconHangup}
            label='toolbar.hangup'
            onClick={() => dispatch(leaveMeeting())}
            {...props}
        />
    );
}
