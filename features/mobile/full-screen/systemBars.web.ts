import { NativeModules } from 'react-native';

/** A browser has no bars of the system, but whoever plays a phone in it may. */
export const hideSystemBars = (hidden: boolean) => NativeModules.SystemBars?.setHidden(hidden);
