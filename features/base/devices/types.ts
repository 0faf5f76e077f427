import type {
    ADD_PENDING_DEVICE_REQUEST,
    CHECK_AND_NOTIFY_FOR_NEW_DEVICE,
    DEVICE_PERMISSIONS_CHANGED,
    NOTIFY_CAMERA_ERROR,
    NOTIFY_MIC_ERROR,
    REMOVE_PENDING_DEVICE_REQUESTS,
    SET_AUDIO_INPUT_DEVICE,
    SET_VIDEO_INPUT_DEVICE,
    UPDATE_DEVICE_LIST
} from './actionTypes';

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
        [NOTIFY_CAMERA_ERROR]: { error?: unknown };
        [NOTIFY_MIC_ERROR]: { error?: unknown };
        [SET_AUDIO_INPUT_DEVICE]: { deviceId: string };
        [SET_VIDEO_INPUT_DEVICE]: { deviceId: string };
        [UPDATE_DEVICE_LIST]: { devices: DevicesState['availableDevices'] };
        [ADD_PENDING_DEVICE_REQUEST]: { request: unknown };
        [REMOVE_PENDING_DEVICE_REQUESTS]: {};
        [CHECK_AND_NOTIFY_FOR_NEW_DEVICE]: { newDevices: Device[]; oldDevices: Device[] };
        [DEVICE_PERMISSIONS_CHANGED]: { permissions: { audio?: boolean; video?: boolean } };
    }
}
