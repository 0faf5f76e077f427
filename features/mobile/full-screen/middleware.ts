import { NativeEventEmitter } from 'react-native';

import { onAppLifecycle } from '../../base/app/lifecycle';
import { observe } from '../../base/redux/functions';
import { host } from '../host/modules';
import { shouldUseFullScreen } from './functions';
import { logger } from './logger';

function setFullScreen(full: boolean) {
    logger.info(`Setting full-screen mode: ${full}`);
    host.ImmersiveMode?.setImmersive(full);
}

/** The system shows its bars again when it likes, such as after a call or for a keyboard. */
export const middleware = onAppLifecycle(({ getState }) => {
    const { ImmersiveMode } = host;
    const subscription =
        ImmersiveMode &&
        new NativeEventEmitter(ImmersiveMode).addListener(ImmersiveMode.CHANGE_EVENT, () => {
            if (getState()['features/background'].appState === 'active') {
                setFullScreen(shouldUseFullScreen(getState()));
            }
        });

    return () => subscription?.remove();
});

export const observers = [observe(shouldUseFullScreen, setFullScreen)];
