import type { ComponentType } from 'react';

import { useSelector } from '../../redux/hooks';
import { DialogTokenContext } from '../hooks';
import { dialogs } from './dialogList';

/** Draws the open dialog. */
export function DialogHost() {
    const { component, componentProps, token } = useSelector(state => state['features/base/dialog']);
    const reducedUI = useSelector(state => state['features/base/responsive-ui'].reducedUI);

    if (!component || reducedUI) {
        return null;
    }
    const Dialog = dialogs[component] as ComponentType<object>;

    return (
        <DialogTokenContext.Provider key={token} value={token}>
            <Dialog {...componentProps} />
        </DialogTokenContext.Provider>
    );
}
