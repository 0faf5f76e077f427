import { getFeatureFlag } from '../../base/flags/functions';
import { IconVideo, IconVideoOff } from '../../base/icons/constants';
import { MEDIA_TYPE } from '../../base/media/constants';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { ToolbarButton } from '../../base/toolbox/components/ToolbarButton';
import type { ToolbarButtonProps } from '../../base/toolbox/types';
import { isLocalTrackMuted } from '../../base/tracks/functions';
import { handleToggleVideoMuted } from '../actions';
import { isVideoMuteButtonDisabled } from '../functions';

export function VideoMuteButton(props: ToolbarButtonProps) {
    const dispatch = useDispatch();
    const muted = useSelector(state => isLocalTrackMuted(state['features/base/tracks'], MEDIA_TYPE.VIDEO));

    return (
        <ToolbarButton
            accessibilityLabel='toolbar.accessibilityLabel.videomute'
            disabled={useSelector(isVideoMuteButtonDisabled)}
            icon={IconVideo}
            label='toolbar.videomute'
            onClick={() => dispatch(handleToggleVideoMuted(!muted, true))}
            toggled={muted}
            toggledAccessibilityLabel='toolbar.accessibilityLabel.videounmute'
            toggledIcon={IconVideoOff}
            toggledLabel='toolbar.videounmute'
            visible={useSelector(state => getFeatureFlag(state, 'video-mute.enabled', true))}
            {...props}
        />
    );
}
