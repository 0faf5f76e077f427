import { getFeatureFlag } from '../../base/flags/functions';
import { IconMic, IconMicSlash } from '../../base/icons/constants';
import { MEDIA_TYPE } from '../../base/media/constants';
import { AbstractToolbarButton } from '../../base/toolbox/components/AbstractToolbarButton';
import { connectButton } from '../../base/toolbox/components/connectButton';
import type { ConnectedButtonProps } from '../../base/toolbox/types';
import { isLocalTrackMuted } from '../../base/tracks/functions';
import { muteLocal } from '../../video-menu/actions';
import { isAudioMuteButtonDisabled } from '../functions';

interface Props extends ConnectedButtonProps {
    _audioMuted: boolean;
    _disabled: boolean;
}

class Button extends AbstractToolbarButton<Props> {
    override accessibilityLabel = 'toolbar.accessibilityLabel.mute';
    override toggledAccessibilityLabel = 'toolbar.accessibilityLabel.unmute';
    override icon = IconMic;
    override toggledIcon = IconMicSlash;
    override label = 'toolbar.mute';
    override toggledLabel = 'toolbar.unmute';

    override _handleClick() {
        this.props.dispatch(muteLocal(!this._isToggled(), MEDIA_TYPE.AUDIO));
    }

    override _isDisabled() {
        return this.props._disabled;
    }

    override _isToggled() {
        return this.props._audioMuted;
    }
}

export const AudioMuteButton = connectButton(Button, state => ({
    _audioMuted: isLocalTrackMuted(state['features/base/tracks'], MEDIA_TYPE.AUDIO),
    _disabled: isAudioMuteButtonDisabled(state),
    visible: getFeatureFlag(state, 'audio-mute.enabled', true)
}));
