/*
 * Base for microphone buttons: a click reads the mute state and asks for its opposite. Subclasses
 * override _isAudioMuted, which also drives the toggled look, and _setAudioMuted, which does
 * nothing here.
 */
import { IconMic, IconMicSlash } from '../../base/icons/constants';
import { AbstractToolbarButton } from '../../base/toolbox/components/AbstractToolbarButton';
import type { ConnectedButtonProps } from '../../base/toolbox/types';

export class AbstractAudioMuteButton<
    P extends ConnectedButtonProps = ConnectedButtonProps
> extends AbstractToolbarButton<P> {
    override icon = IconMic;
    override toggledIcon = IconMicSlash;

    override _handleClick() {
        this._setAudioMuted(!this._isAudioMuted());
    }

    _isAudioMuted(): boolean {
        return false;
    }

    override _isToggled() {
        return this._isAudioMuted();
    }

    _setAudioMuted(_muted: boolean) {}
}
