import { set } from '../base/redux/functions';
import type { Reducer } from '../base/redux/types';

const INITIAL_STATE = { editing: false };

export const reducer: Reducer<{ editing: boolean }> = (state = INITIAL_STATE, action) =>
    action.type === 'SET_DOCUMENT_EDITING_STATUS' ? set(state, 'editing', action.editing) : state;
