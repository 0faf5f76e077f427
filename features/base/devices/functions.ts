import type { RootState } from '../redux/types';
import type { DeviceKind } from './types';

/** A phone has a camera and a microphone; only a list that says otherwise counts. */
export const hasAvailableDevices = (state: RootState, kind: DeviceKind): boolean =>
    state['features/base/devices'].availableDevices[kind]?.length !== 0;
