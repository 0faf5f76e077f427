import { AUDIO_MUTE, createToolbarEvent } from '../../analytics/events';
import { sendAnalytics } from '../../analytics/functions';
import { AUDIO_MUTE_BUTTON_ENABLED } from '../../base/flags/constants';
import { getFeatureFlag } from '../../base/flags/functions';
import { IconMic, IconMicSlash } from '../../base/icons/constants';
import { setAudioMuted } from '../../base/media/actions';
import { MEDIA_TYPE } from '../../base/media/constants';
import { AbstractToolbarButton } from '../../base/toolbox/components/AbstractToolbarButton';
import { connectButton } from '../../base/toolbox/components/connectButton';
import type { ConnectedButtonProps } from '../../base/toolbox/types';
import { isLocalTrackMuted } from '../../base/tracks/functions';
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
        const muted = !this._isToggled();

        sendAnalytics(createToolbarEvent(AUDIO_MUTE, { enable: muted }));
        this.props.dispatch(setAudioMuted(muted, true));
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
    visible: getFeatureFlag(state, AUDIO_MUTE_BUTTON_ENABLED, true)
}));
