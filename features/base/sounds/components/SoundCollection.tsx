import { useDispatch, useSelector } from '../../redux/hooks';
import { stopSound } from '../actions';
import { logger } from '../logger';
import { getSoundFile } from '../soundFiles';
import { SoundPlayer } from './SoundPlayer';

/** Holds a player for each sound that is playing. */
export function SoundCollection() {
    const dispatch = useDispatch();
    const sounds = useSelector(state => state['features/base/sounds']);

    return [...sounds].map(([soundId, { audioElement, options, src }]) => {
        const file = audioElement && getSoundFile(src);

        return file === undefined ? null : (
            <SoundPlayer
                file={file}
                key={`${soundId} ${audioElement?.key}`}
                loop={options?.loop}
                onEnd={error => {
                    if (error) {
                        logger.error(`Failed to play ${src}`, error);
                    }
                    dispatch(stopSound(soundId));
                }}
            />
        );
    });
}
