import { AUDIO_MUTE, createToolbarEvent } from '../../analytics/events';
import { sendAnalytics } from '../../analytics/functions';
import { AUDIO_MUTE_BUTTON_ENABLED } from '../../base/flags/constants';
import { getFeatureFlag } from '../../base/flags/functions';
import { setAudioMuted } from '../../base/media/actions';
import { MEDIA_TYPE } from '../../base/media/constants';
import { connectButton } from '../../base/toolbox/components/connectButton';
import type { ConnectedButtonProps } from '../../base/toolbox/types';
import { isLocalTrackMuted } from '../../base/tracks/functions';
import { isAudioMuteButtonDisabled } from '../functions';
import { AbstractAudioMuteButton } from './AbstractAudioMuteButton';

interface Props extends ConnectedButtonProps {
    _audioMuted: boolean;
    _disabled: boolean;
}

class Button extends AbstractAudioMuteButton<Props> {
    override accessibilityLabel = 'toolbar.accessibilityLabel.mute';
    override toggledAccessibilityLabel = 'toolbar.accessibilityLabel.unmute';
    override label = 'toolbar.mute';
    override toggledLabel = 'toolbar.unmute';

    override _isAudioMuted() {
        return this.props._audioMuted;
    }

    override _isDisabled() {
        return this.props._disabled;
    }

    override _setAudioMuted(muted: boolean) {
        sendAnalytics(createToolbarEvent(AUDIO_MUTE, { enable: muted }));
        this.props.dispatch(setAudioMuted(muted, true));
    }
}

export const AudioMuteButton = connectButton(Button, state => ({
    _audioMuted: isLocalTrackMuted(state['features/base/tracks'], MEDIA_TYPE.AUDIO),
    _disabled: isAudioMuteButtonDisabled(state),
    visible: getFeatureFlag(state, AUDIO_MUTE_BUTTON_ENABLED, true)
}));
