import get from 'lodash-es/get';
import has from 'lodash-es/has';
import isPlainObject from 'lodash-es/isPlainObject';
import mergeWith from 'lodash-es/mergeWith';
import set from 'lodash-es/set';

import { CONFIG_WHITELIST } from './configWhitelist';
import { logger } from './logger';
import type { Config } from './types';

/** What a meeting's link wants to have otherwise and may, such as "config.startSilent". */
export function readOverrides(overrides: Record<string, unknown> = {}): Config {
    const wanted = toConfig(overrides);

    return CONFIG_WHITELIST.filter(path => has(wanted, path)).reduce<Config>(
        (result, path) => set(result, path, get(wanted, path)),
        {}
    );
}

/** Lays that over the configuration, in place. A list replaces the one that is there. */
export function overrideConfig(config: Config, overrides: Record<string, unknown>) {
    const allowed = readOverrides(overrides);

    if (Object.keys(allowed).length > 0) {
        logger.info(`Extending config with: ${JSON.stringify(allowed)}`);
        mergeWith(config, allowed, (_, value) => (Array.isArray(value) ? value : undefined));
    }
}

/** One record of them all; what would lie inside of a value that is no record is left out. */
function toConfig(overrides: Record<string, unknown>): Config {
    const tree: Record<string, any> = { config: {} };

    for (const [name, value] of Object.entries(overrides)) {
        const path = name.split('.');
        const last = path.pop()!;
        let target = tree;

        for (const segment of path) {
            if (!Object.hasOwn(target, segment)) {
                target[segment] = {};
            }
            target = target[segment];
            if (!isPlainObject(target)) {
                break;
            }
        }
        if (isPlainObject(target)) {
            target[last] = value;
        }
    }

    return tree.config;
}
