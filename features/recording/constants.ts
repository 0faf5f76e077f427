export const RECORDING_OFF_SOUND_ID = 'RECORDING_OFF_SOUND';
export const RECORDING_OFF_SOUND_FILE = 'recordingOff.mp3';
export const RECORDING_ON_SOUND_ID = 'RECORDING_ON_SOUND';
export const RECORDING_ON_SOUND_FILE = 'recordingOn.mp3';
