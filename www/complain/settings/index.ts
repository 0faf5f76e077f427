import dev from './dev.json';
import release from './release.json';
import test from './test.json';

/**
 * What the operator's environments differ in. An address that begins with "/" lies on the server of the platform's own
 * API; these are the ones of the local surroundings.
 */
export type Settings = typeof dev;

export const SETTINGS: Record<string, Settings | undefined> = { dev, test, release };
