export const RAISE_HAND_SOUND_ID = 'RAISE_HAND_SOUND';
export const RAISE_HAND_SOUND_FILE = 'raiseHand.mp3';
