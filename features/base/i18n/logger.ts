/*
 * Gives the i18n code a logger under its own name.
 */
import { getLogger } from '../logging/functions';

export const logger = getLogger('features/base/i18n');
