/*
 * Keeps at most one dialog and one sheet, independently of each other. A dialog is stored with the
 * token of its opening, which later decides whether a request to hide still concerns it.
 */
import { assign } from '../redux/functions';
import type { Reducer } from '../redux/types';
import type { DialogState } from './types';

export const reducer: Reducer<DialogState> = (state = {}, action) => {
    switch (action.type) {
        case 'OPEN_DIALOG': {
            const { component, componentProps, token } = action;

            // Properties are compared by identity: the same object keeps the state and the first
            // token, while an equal copy counts as a new opening.
            if (component === state.component && componentProps === state.componentProps) {
                return state;
            }

            return assign(state, { component, componentProps, token });
        }
        case 'HIDE_DIALOG': {
            // A token outranks a name: with opening 5 shown, a request with token 4 changes
            // nothing, even if it names the same dialog.
            const meant =
                action.token === undefined
                    ? action.component === undefined || action.component === state.component
                    : action.token === state.token;

            return meant ? assign(state, { component: undefined, componentProps: undefined, token: undefined }) : state;
        }
        case 'OPEN_SHEET':
            return assign(state, { sheet: action.component, sheetProps: action.componentProps });
        case 'HIDE_SHEET':
            return assign(state, { sheet: undefined, sheetProps: undefined });
        default:
            return state;
    }
};
