import { muteLocal } from '../../av-moderation/actions';
import { getFeatureFlag } from '../../base/flags/functions';
import { IconMic, IconMicSlash } from '../../base/icons/constants';
import { MEDIA_TYPE } from '../../base/media/constants';
import { useDispatch, useSelector } from '../../base/redux/hooks';
import { ToolbarButton } from '../../base/toolbox/components/ToolbarButton';
import type { ToolbarButtonProps } from '../../base/toolbox/types';
import { isLocalTrackMuted } from '../../base/tracks/functions';
import { isAudioMuteButtonDisabled } from '../functions';

export function AudioMuteButton(props: ToolbarButtonProps) {
    const dispatch = useDispatch();
    const muted = useSelector(state => isLocalTrackMuted(state['features/base/tracks'], MEDIA_TYPE.AUDIO));

    return (
        <ToolbarButton
            accessibilityLabel='toolbar.accessibilityLabel.mute'
            disabled={useSelector(isAudioMuteButtonDisabled)}
            icon={IconMic}
            label='toolbar.mute'
            onClick={() => dispatch(muteLocal(!muted, MEDIA_TYPE.AUDIO))}
            toggled={muted}
            toggledAccessibilityLabel='toolbar.accessibilityLabel.unmute'
            toggledIcon={IconMicSlash}
            toggledLabel='toolbar.unmute'
            visible={useSelector(state => getFeatureFlag(state, 'audio-mute.enabled', true))}
            {...props}
        />
    );
}
