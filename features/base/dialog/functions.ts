/*
 * Tells from the dialog state which dialog, if any, is shown; sheets don't count.
 */
import type { RootState } from '../redux/types';
import type { DialogName } from './types';

export const isDialogOpen = (state: RootState, component: DialogName) =>
    state['features/base/dialog'].component === component;

export const isAnyDialogOpen = (state: RootState) => Boolean(state['features/base/dialog'].component);
