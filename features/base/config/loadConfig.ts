import { sendToService } from '../util/serviceClient';
import { readConfigFile } from './configFile';
import type { Config } from './types';

/** Fetches and reads a deployment's configuration; rejects when either fails. */
export const loadConfig = async (url: string): Promise<Config> => readConfigFile(await sendToService(url));

/** The least with which a deployment can be shown that offers no configuration. */
export function createFakeConfig(baseURL: string): Config {
    const { hostname } = new URL(baseURL);

    return {
        hosts: { domain: hostname, muc: `conference.${hostname}` },
        bosh: `${baseURL}http-bind`,
        p2p: { enabled: true }
    };
}
