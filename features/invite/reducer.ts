import { assign } from '../base/redux/functions';
import type { Reducer } from '../base/redux/types';
import type { InviteState } from './types';

const INITIAL_STATE: InviteState = { calleeInfoVisible: false };

export const reducer: Reducer<InviteState> = (state = INITIAL_STATE, action) =>
    action.type === 'SET_CALLEE_INFO_VISIBLE'
        ? assign(state, { calleeInfoVisible: action.calleeInfoVisible, initialCalleeInfo: action.initialCalleeInfo })
        : state;
