import { get, has, isPlainObject, mergeWith, set } from 'lodash-es';

import { parseURLParams } from '../util/uri';
import { CONFIG_WHITELIST } from './configWhitelist';
import { INTERFACE_CONFIG_WHITELIST } from './interfaceConfigWhitelist';
import { logger } from './logger';
import type { Config } from './types';

type Overrides = Record<string, any>;

const WHITELISTS: Record<string, string[]> = {
    config: CONFIG_WHITELIST,
    interfaceConfig: INTERFACE_CONFIG_WHITELIST
};

/** What of an override may be set. */
export function getWhitelistedJSON(kind: string, overrides: Overrides): Overrides {
    const allowed = WHITELISTS[kind];

    return allowed
        ? allowed
              .filter(path => has(overrides, path))
              .reduce((result, path) => set(result, path, get(overrides, path)), {})
        : overrides;
}

/** Lays the allowed overrides over the configurations, in place; a list replaces the one that is there. */
export function overrideConfigJSON(config?: Config, interfaceConfig?: object, overrides: Overrides = {}) {
    const targets: Record<string, object | undefined> = { config, interfaceConfig };

    for (const [kind, wanted] of Object.entries(overrides)) {
        const target = targets[kind];

        if (!target || !isPlainObject(wanted)) {
            continue;
        }
        const allowed = getWhitelistedJSON(kind, wanted);

        if (Object.keys(allowed).length > 0) {
            logger.info(`Extending ${kind} with: ${JSON.stringify(allowed)}`);
            mergeWith(target, allowed, (_, value) => (Array.isArray(value) ? value : undefined));
        }
    }
}

/** Applies what the fragment of a meeting's address wants to have otherwise, such as "config.startSilent=true". */
export function setConfigFromURLParams(config?: Config, interfaceConfig?: object, location?: URL) {
    const overrides: Overrides = { ...(config && { config: {} }), ...(interfaceConfig && { interfaceConfig: {} }) };

    for (const [name, value] of Object.entries(parseURLParams(location))) {
        const path = name.split('.');
        const last = path.pop()!;
        let target = overrides;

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
    overrideConfigJSON(config, interfaceConfig, overrides);
}
