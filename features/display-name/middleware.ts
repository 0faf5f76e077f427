import { hideDialog } from '../base/dialog/actions';
import { isDialogOpen } from '../base/dialog/functions';
import type { Middleware } from '../base/redux/types';

/** A name that comes from elsewhere, such as the host, answers the prompt too. */
export const middleware: Middleware =
    ({ dispatch, getState }) =>
    next =>
    action => {
        if (
            action.type === 'SETTINGS_UPDATED' &&
            action.settings.displayName &&
            isDialogOpen(getState(), 'DisplayNamePrompt')
        ) {
            dispatch(hideDialog('DisplayNamePrompt'));
        }

        return next(action);
    };
