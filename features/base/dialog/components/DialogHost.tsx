import type { ComponentType } from 'react';

import { useSelector } from '../../redux/hooks';
import { DialogTokenContext } from '../hooks';
import type { DialogComponents } from '../types';

/** Draws the open dialog. */
export function DialogHost({ dialogs }: { dialogs: DialogComponents }) {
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
