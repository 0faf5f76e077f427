export type DeviceKind = 'audioInput' | 'audioOutput' | 'videoInput';

export interface Device {
    deviceId: string;
    label?: string;
}

/** Without a list the phone's own devices are taken to be there. */
export interface DevicesState {
    availableDevices: { [K in DeviceKind]?: Device[] };
}

declare module '../redux/types' {
    interface RootState {
        'features/base/devices': DevicesState;
    }
    interface Actions {
        UPDATE_DEVICE_LIST: { devices: DevicesState['availableDevices'] };
    }
}
