/*
 * Holds the flag for the share dialog, false at first; `TOGGLE_SHARE_DIALOG` sets it, and other
 * actions leave the state as it is.
 */
import { set } from '../base/redux/functions';
import type { Reducer, RootState } from '../base/redux/types';

const INITIAL_STATE: RootState['features/share-room'] = { shareDialogVisible: false };

export const reducer: Reducer<RootState['features/share-room']> = (state = INITIAL_STATE, action) =>
    action.type === 'TOGGLE_SHARE_DIALOG' ? set(state, 'shareDialogVisible', action.visible) : state;
