import { useEffect } from 'react';

import type { SoundPlayerProps } from '../types';

export function SoundPlayer({ file, loop = false, onEnd }: SoundPlayerProps) {
    // biome-ignore lint/correctness/useExhaustiveDependencies: it plays once, whatever its owner is drawn for
    useEffect(() => {
        const audio = new Audio(String(file));

        audio.loop = loop;
        audio.onended = () => onEnd();
        audio.onerror = () => onEnd(audio.error);
        // Until the page was touched, browsers refuse to play.
        audio.play().catch(() => undefined);

        return () => {
            audio.onended = null;
            audio.onerror = null;
            audio.pause();
            // Browsers hold only so many players, and let go of one that has nothing to play.
            audio.removeAttribute('src');
            audio.load();
        };
    }, []);

    return null;
}
