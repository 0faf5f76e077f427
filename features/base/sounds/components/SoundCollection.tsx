/*
 * Draws a player for each key of the sounds slice and dispatches stopSound when a player reports
 * its end or an error.
 */
import { useTranslation } from 'react-i18next';

import { useDispatch, useSelector } from '../../redux/hooks';
import { stopSound } from '../actions';
import { logger } from '../logger';
import { type SoundId, sounds } from '../sounds';
import { SoundPlayer } from './SoundPlayer';

/** Holds a player for each sound that is playing. */
export function SoundCollection() {
    const dispatch = useDispatch();
    // Regional codes such as "fr-CA" count as well as "fr".
    const isFrench = useTranslation().i18n.language.startsWith('fr');
    const state = useSelector(({ 'features/base/sounds': playing }) => playing);

    // The key contains the start time: a sound begun at 1000 and again at 1200 gets a new key, so
    // React replaces the player and the file starts over.
    return (Object.keys(state) as SoundId[]).map(id => (
        <SoundPlayer
            file={(isFrench && sounds[id].french) || sounds[id].file}
            key={`${id} ${state[id]}`}
            loop={sounds[id].loop}
            onEnd={error => {
                if (error) {
                    logger.error(`Failed to play ${id}`, error);
                }
                dispatch(stopSound(id));
            }}
        />
    ));
}
