/*
 * Base for hangup buttons: it supplies the icon and passes a click on to _doHangup, which
 * subclasses override with the way to leave.
 */
import { IconHangup } from '../../base/icons/constants';
import { AbstractToolbarButton } from '../../base/toolbox/components/AbstractToolbarButton';
import type { ConnectedButtonProps } from '../../base/toolbox/types';

export class AbstractHangupButton<
    P extends ConnectedButtonProps = ConnectedButtonProps
> extends AbstractToolbarButton<P> {
    override icon = IconHangup;

    override _handleClick() {
        this._doHangup();
    }

    _doHangup() {}
}
