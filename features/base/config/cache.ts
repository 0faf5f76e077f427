import { virelLocalStorage } from '../storage/virelLocalStorage';
import { safeJsonParse } from '../util/uri';
import { CONFIG_STORE_PREFIX } from './constants';
import { normalizeLegacyConfig } from './normalizeConfig';
import type { Config } from './types';

/** Where the configuration of a deployment is kept, for the day it can't be fetched. */
export const configKey = (baseURL: string) => `${CONFIG_STORE_PREFIX}/${baseURL}`;

export function restoreConfig(baseURL: string): Config | undefined {
    const key = configKey(baseURL);
    const stored = virelLocalStorage.getItem(key);

    try {
        const config = (stored && safeJsonParse(stored)) || undefined;

        // What can't be put in force would stop every start.
        normalizeLegacyConfig({ ...config });

        return config;
    } catch {
        virelLocalStorage.removeItem(key);

        return undefined;
    }
}
