import { set } from '../base/redux/functions';
import type { Reducer, RootState } from '../base/redux/types';
import { SET_CALENDAR_EVENTS } from './actionTypes';

type State = RootState['features/calendar-sync'];

export const reducer: Reducer<State> = (state = { events: [] }, action) =>
    action.type === SET_CALENDAR_EVENTS ? set(state, 'events', action.events) : state;
