/*
 * Toolbar button that opens the `AudioRoutePicker` sheet, shown only where the host brings an
 * `AudioMode` module.
 */
import { openSheet } from '../../../base/dialog/actions';
import { host } from '../../../base/host/modules';
import { IconVolumeUp } from '../../../base/icons/constants';
import { useDispatch } from '../../../base/redux/hooks';
import { ToolbarButton } from '../../../base/toolbox/components/ToolbarButton';
import type { ToolbarButtonProps } from '../../../base/toolbox/types';

export function AudioRouteButton(props: ToolbarButtonProps) {
    const dispatch = useDispatch();

    // The caller's props are spread last, so they win over the values set here, `visible` and
    // `onClick` included.
    return (
        <ToolbarButton
            accessibilityLabel='toolbar.accessibilityLabel.audioRoute'
            icon={IconVolumeUp}
            label='toolbar.audioRoute'
            onClick={() => dispatch(openSheet('AudioRoutePicker'))}
            visible={Boolean(host.AudioMode)}
            {...props}
        />
    );
}
