import { NativeModules } from 'react-native';

import type { HostModules } from './types';

/** The host's modules, read at each use: tests and the played phone put theirs in place before the client loads. */
export const host = NativeModules as unknown as HostModules;

/** Whether the meeting goes on in a small window when the user turns to another app. */
export const setPictureInPictureEnabled = (enabled: boolean) =>
    host.PictureInPicture?.setPictureInPictureEnabled(enabled);
