/*
 * Gives this feature's code a logger named features/video-menu.
 */
import { getLogger } from '../base/logging/functions';

export const logger = getLogger('features/video-menu');
