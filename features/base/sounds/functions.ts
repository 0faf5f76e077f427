import { AudioSupportedLanguage } from '../media/constants';
import type { RootState } from '../redux/types';

/** Spoken sounds exist in a few languages: "sound.mp3" is "sound_fr.mp3" for French. */
export function getSoundFileSrc(file: string, language?: string): string {
    if (!language || language === AudioSupportedLanguage.en || !(language in AudioSupportedLanguage)) {
        return file;
    }
    const [name, extension] = file.split('.');

    return `${name}_${language}.${extension}`;
}

/** The sounds, and kinds of sounds, that the deployment switched off. */
export const getDisabledSounds = (state: RootState): string[] => state['features/base/config'].disabledSounds ?? [];
