/*
 * Creates a logger under the feature's name, once, when first imported.
 */
import { getLogger } from '../base/logging/functions';

export default getLogger('features/app');
