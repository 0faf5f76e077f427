import Orientation from 'react-native-orientation-locker';

export const lockToPortrait = () => Orientation.lockToPortrait();
export const unlockOrientation = () => Orientation.unlockAllOrientations();
