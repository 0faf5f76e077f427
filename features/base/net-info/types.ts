/*
 * Types for the network state, which doubles as the payload of `SET_NETWORK_INFO`.
 */
import type { STORE_NAME } from './constants';

export interface NetInfoState {
    isOnline: boolean;
    networkType?: string;
    cellularGeneration?: string;
    details?: Record<string, unknown>;
}

declare module '../redux/types' {
    interface RootState {
        [STORE_NAME]: NetInfoState;
    }
    interface Actions {
        SET_NETWORK_INFO: NetInfoState;
    }
}
