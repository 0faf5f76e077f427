/*
 * Hides the system bars while shouldUseFullScreen holds for the state, and shows them again when
 * it stops.
 */
import { observe } from '../../base/redux/functions';
import { shouldUseFullScreen } from './functions';
import { logger } from './logger';
import { hideSystemBars } from './systemBars';

export const observers = [
    observe(shouldUseFullScreen, full => {
        logger.info(`Setting full-screen mode: ${full}`);
        hideSystemBars(full);
    })
];
