/*
 * Opens the name prompt on joining a conference where the config requires a name, and closes it
 * again when a settings update brings one.
 */
import { hideDialog } from '../base/dialog/actions';
import { isDialogOpen } from '../base/dialog/functions';
import { getLocalParticipant } from '../base/participants/functions';
import type { Middleware } from '../base/redux/types';
import { openDisplayNamePrompt } from './actions';
import { hasDisplayName } from './functions';

export const middleware: Middleware =
    ({ dispatch, getState }) =>
    next =>
    action => {
        // The action goes through first, so the state read below already includes what the
        // reducers made of it.
        const result = next(action);
        const state = getState();

        // A name of blanks counts as missing here, and nobody is asked when the conference reports
        // itself hidden.
        if (
            action.type === 'CONFERENCE_JOINED' &&
            state['features/base/config'].requireDisplayName &&
            !hasDisplayName(getLocalParticipant(state)?.name) &&
            !action.conference.isHidden()
        ) {
            dispatch(openDisplayNamePrompt());
        }
        // A name that comes from elsewhere, such as the host, answers the prompt too.
        if (
            action.type === 'SETTINGS_UPDATED' &&
            action.settings.displayName &&
            isDialogOpen(state, 'DisplayNamePrompt')
        ) {
            dispatch(hideDialog('DisplayNamePrompt'));
        }

        return result;
    };
