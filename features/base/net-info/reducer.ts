/*
 * Keeps the last reported network state, with all four fields taken from each report.
 */
import { assign } from '../redux/functions';
import type { Reducer } from '../redux/types';
import type { NetInfoState } from './types';

/**
 * Online until told otherwise, so nothing waits for the first report.
 */
const INITIAL_STATE: NetInfoState = { isOnline: true };

export const reducer: Reducer<NetInfoState> = (state = INITIAL_STATE, action) =>
    action.type === 'SET_NETWORK_INFO'
        ? assign(state, {
              isOnline: action.isOnline,
              networkType: action.networkType,
              cellularGeneration: action.cellularGeneration,
              details: action.details
          })
        : state;
