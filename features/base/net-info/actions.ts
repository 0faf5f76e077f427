/*
 * Builds the network action and lifts `cellularGeneration` out of the details, where it may be
 * missing.
 */
import type { ActionOf } from '../redux/types';
import type { NetInfoState } from './types';

export const setNetworkInfo = ({ details, isOnline, networkType }: NetInfoState): ActionOf<'SET_NETWORK_INFO'> => ({
    type: 'SET_NETWORK_INFO',
    cellularGeneration: details?.cellularGeneration as string | undefined,
    details,
    isOnline,
    networkType
});
