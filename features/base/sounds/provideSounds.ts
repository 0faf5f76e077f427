import { i18nInstance } from '../i18n/i18next';
import { observe } from '../redux/functions';
import type { Observer } from '../redux/types';
import { registerSound, unregisterSound } from './actions';
import { getSoundFileSrc } from './functions';

/** An observer by which a feature's sounds, files by their identifiers, can be played as long as the client runs. */
export const provideSounds = (files: Record<string, string>): Observer =>
    observe(
        state => Boolean(state['features/base/app'].app),
        (isRunning, { dispatch }) => {
            for (const [id, file] of Object.entries(files)) {
                dispatch(
                    isRunning ? registerSound(id, getSoundFileSrc(file, i18nInstance.language)) : unregisterSound(id)
                );
            }
        }
    );
