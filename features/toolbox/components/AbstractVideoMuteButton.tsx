/*
 * Base for camera buttons: a click asks for the opposite of the current mute state. Subclasses
 * override _isVideoMuted, which also decides the toggled look and icon, and _setVideoMuted, which
 * has no effect here.
 */
import { IconVideo, IconVideoOff } from '../../base/icons/constants';
import { AbstractToolbarButton } from '../../base/toolbox/components/AbstractToolbarButton';
import type { ConnectedButtonProps } from '../../base/toolbox/types';

export class AbstractVideoMuteButton<
    P extends ConnectedButtonProps = ConnectedButtonProps
> extends AbstractToolbarButton<P> {
    override icon = IconVideo;
    override toggledIcon = IconVideoOff;

    override _handleClick() {
        this._setVideoMuted(!this._isVideoMuted());
    }

    override _isToggled() {
        return this._isVideoMuted();
    }

    _isVideoMuted(): boolean {
        return false;
    }

    _setVideoMuted(_muted: boolean) {}
}
