/*
 * Gives the observers one logger for reporting their failures.
 */
import { getLogger } from '../logging/functions';

export const logger = getLogger('features/base/redux');
