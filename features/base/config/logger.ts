/*
 * Gives the modules of this feature one shared, named logger.
 */
import { getLogger } from '../logging/functions';

export default getLogger('features/base/config');
