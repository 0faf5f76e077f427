import { virelLocalStorage } from '../storage/virelLocalStorage';
import { safeJsonParse } from '../util/uri';
import { _CONFIG_STORE_PREFIX } from './constants';
import type { Config } from './types';

/** Where the configuration of a deployment is kept, for the day it can't be fetched. */
export const configKey = (baseURL: string) => `${_CONFIG_STORE_PREFIX}/${baseURL}`;

export function restoreConfig(baseURL: string): Config | undefined {
    const key = configKey(baseURL);
    const stored = virelLocalStorage.getItem(key);

    try {
        return (stored && safeJsonParse(stored)) || undefined;
    } catch {
        virelLocalStorage.removeItem(key);

        return undefined;
    }
}
