import get from 'lodash-es/get';
import isPlainObject from 'lodash-es/isPlainObject';
import mapValues from 'lodash-es/mapValues';
import mergeWith from 'lodash-es/mergeWith';
import set from 'lodash-es/set';

import { CONFIG_KINDS, CONFIG_WHITELIST } from './configWhitelist';
import { logger } from './logger';
import type { Config } from './types';

/** What a meeting's link wants to have otherwise and may, such as "config.startSilent". */
export function readOverrides(overrides: Record<string, unknown> = {}): Config {
    const wanted = keepKinds(toConfig(overrides), CONFIG_KINDS);

    return CONFIG_WHITELIST.filter(path => get(wanted, path) !== undefined).reduce<Config>(
        (result, path) => set(result, path, get(wanted, path)),
        {}
    );
}

/** Lays that over the configuration, in place. A list replaces the one that is there. */
export function overrideConfig(config: Config, overrides: Record<string, unknown>) {
    const allowed = readOverrides(overrides);

    if (!config.bosh && !config.websocket) {
        // There the hosts decide where the line leads, and the token with it.
        delete allowed.hosts;
    }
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

const isText = (value: unknown) => typeof value === 'string';

const CHECKS: Record<string, (value: unknown) => boolean> = {
    number: Number.isFinite,
    text: isText,
    texts: value => Array.isArray(value) && value.every(isText)
};

/** The value without what is of another kind than it has to be. */
function keepKinds(value: unknown, kind?: unknown): unknown {
    if (typeof kind === 'string') {
        return CHECKS[kind](value) ? value : undefined;
    }
    if (kind && isPlainObject(value)) {
        return mapValues(value as object, (part, key) => keepKinds(part, get(kind, key)));
    }

    return kind ? undefined : value;
}
