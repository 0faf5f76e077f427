import { setAudioOnly, toggleAudioOnly } from '../../base/audio-only/actions';
import { getFeatureFlag } from '../../base/flags/functions';
import { IconAudioOnly, IconAudioOnlyOff } from '../../base/icons/constants';
import { AbstractToolbarButton } from '../../base/toolbox/components/AbstractToolbarButton';
import { connectButton } from '../../base/toolbox/components/connectButton';
import type { ConnectedButtonProps } from '../../base/toolbox/types';
import { navigate } from '../../mobile/navigation/conferenceNavigation';
import { screen } from '../../mobile/navigation/routes';

interface Props extends ConnectedButtonProps {
    _audioOnly: boolean;
    _startCarMode: boolean;
}

class Button extends AbstractToolbarButton<Props> {
    override accessibilityLabel = 'toolbar.accessibilityLabel.audioOnly';
    override icon = IconAudioOnly;
    override label = 'toolbar.audioOnlyOn';
    override toggledIcon = IconAudioOnlyOff;
    override toggledLabel = 'toolbar.audioOnlyOff';

    override _handleClick() {
        const { _audioOnly, _startCarMode, dispatch } = this.props;

        if (!_audioOnly && _startCarMode) {
            dispatch(setAudioOnly(true));
            navigate(screen.conference.carmode);
        } else {
            dispatch(toggleAudioOnly());
        }
    }

    override _isToggled() {
        return this.props._audioOnly;
    }
}

export const AudioOnlyButton = connectButton(Button, state => ({
    _audioOnly: state['features/base/audio-only'].enabled,
    _startCarMode: Boolean(state['features/base/settings'].startCarMode),
    visible: getFeatureFlag(state, 'audio-only.enabled', true)
}));
