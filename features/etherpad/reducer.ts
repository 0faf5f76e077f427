import { set } from '../base/redux/functions';
import type { Reducer } from '../base/redux/types';
import type { EtherpadState } from './types';

const INITIAL_STATE: EtherpadState = { editing: false };

export const reducer: Reducer<EtherpadState> = (state = INITIAL_STATE, action) => {
    switch (action.type) {
        case 'SET_DOCUMENT_EDITING_STATUS':
            return set(state, 'editing', action.editing);
        case 'SET_DOCUMENT_URL':
            return set(state, 'documentUrl', action.documentUrl);
        default:
            return state;
    }
};
