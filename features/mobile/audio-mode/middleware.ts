import { NativeEventEmitter } from 'react-native';

import { onAppLifecycle } from '../../base/app/lifecycle';
import { getCurrentConference } from '../../base/conference/functions';
import { host } from '../../base/host/modules';
import type { AudioDevice } from '../../base/host/types';
import { observe } from '../../base/redux/functions';
import type { RootState } from '../../base/redux/types';
import { logger } from './logger';

/** Follows where the phone can play sound. */
export const middleware = onAppLifecycle(({ dispatch }) => {
    const { AudioMode } = host;
    const subscription =
        AudioMode &&
        new NativeEventEmitter(AudioMode).addListener(AudioMode.DEVICE_CHANGE_EVENT, (devices: AudioDevice[]) =>
            dispatch({ type: '_SET_AUDIOMODE_DEVICES', devices })
        );

    AudioMode?.updateDeviceList?.();

    return () => subscription?.remove();
});

/** A call without videos starts at the ear, one with videos on the speaker; the host knows which is which. */
function chooseMode(state: RootState): 'AUDIO_CALL' | 'DEFAULT' | 'VIDEO_CALL' {
    if (!getCurrentConference(state)) {
        return 'DEFAULT';
    }

    return state['features/base/audio-only'].enabled ? 'AUDIO_CALL' : 'VIDEO_CALL';
}

export const observers = [
    observe(chooseMode, mode => {
        const { AudioMode } = host;

        AudioMode?.setMode(AudioMode[mode]).catch(error => logger.error(`Failed to set audio mode ${mode}`, error));
    })
];
