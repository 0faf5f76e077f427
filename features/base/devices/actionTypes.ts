/**
 * Names the action that replaces the whole record of known devices.
 */
export const UPDATE_DEVICE_LIST = 'UPDATE_DEVICE_LIST' as const;
