import { getLogger } from '../base/logging/functions';

/** Whoever reads a deployment's logs knows the way into a meeting by this name. */
export const logger = getLogger('features/app');
