/*
 * Stores the shared document's address; an action without one clears it.
 */
import { set } from '../base/redux/functions';
import type { Reducer } from '../base/redux/types';
import type { EtherpadState } from './types';

export const reducer: Reducer<EtherpadState> = (state = {}, action) =>
    action.type === 'SET_DOCUMENT_URL' ? set(state, 'documentUrl', action.documentUrl) : state;
