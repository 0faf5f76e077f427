import type { ConferenceOptions } from 'lib-virel-meet';

import { APP_NAME, VISITORS_DOMAIN_SUFFIX } from '../config/build';
import type { Config } from '../config/types';
import { getLocalParticipant } from '../participants/functions';
import type { RootState } from '../redux/types';
import { appendURLParam, getBackendSafePath } from '../util/uri';
import { logger } from './logger';
import { determineTranscriptionLanguage } from './transcriptionLanguage';

/** What the library is told when a conference is created: the deployment's configuration and who takes part. */
export function getConferenceOptions(state: RootState): ConferenceOptions {
    const config = state['features/base/config'];
    const { locationURL } = state['features/base/connection'];
    const { tenant } = state['features/base/jwt'];
    const { email, name } = getLocalParticipant(state) ?? {};
    const options: ConferenceOptions = { ...config };

    if (tenant) {
        options.siteID = tenant;
    }
    if (config.enableDisplayNameInStats && name) {
        options.statisticsDisplayName = name;
    }
    if (config.enableEmailInStats && email) {
        options.statisticsId = email;
    }
    if (locationURL) {
        options.confID = `${locationURL.host}${getBackendSafePath(locationURL.pathname)}`;
    }
    options.applicationName = APP_NAME;
    options.transcriptionLanguage = determineTranscriptionLanguage(options);

    return options;
}

/** Which of a deployment's participants this client replaces, as the library wants to know when joining. */
export const getReplaceParticipant = (state: RootState): boolean =>
    Boolean(state['features/base/config'].replaceParticipant);

/**
 * The configuration for a visitor node, or without one for the way back to the main room; nothing when the deployment
 * gives too little to go there.
 */
export function getVisitorOptions(
    state: RootState,
    vnode?: string,
    focusJid?: string,
    username?: string
): Config | undefined {
    const { bosh, focusUserJid, hosts, oldConfig, p2p, websocket } = state['features/base/config'];

    if (!hosts) {
        logger.warn('Wrong configuration, missing hosts.');

        return undefined;
    }
    const withParam = (url: string | undefined, name: string, value: string) => url && appendURLParam(url, name, value);

    if (!vnode) {
        return oldConfig && username
            ? {
                  bosh: withParam(oldConfig.bosh, 'customusername', username),
                  disableLocalStats: false,
                  focusUserJid: focusJid,
                  hosts: oldConfig.hosts,
                  oldConfig: undefined,
                  p2p: oldConfig.p2p,
                  websocket: withParam(oldConfig.websocket, 'customusername', username)
              }
            : undefined;
    }
    const domain = hosts.domain ?? '';
    const visitorDomain = `${vnode}.${VISITORS_DOMAIN_SUFFIX}`;

    return {
        bosh: withParam(bosh, 'vnode', vnode),
        disableFocus: true,
        disableLocalStats: true,
        focusUserJid: focusJid,
        hosts: { domain: visitorDomain, muc: domain ? hosts.muc?.replace(domain, () => visitorDomain) : hosts.muc },
        oldConfig: { bosh, focusUserJid, hosts: { ...hosts, domain }, p2p, websocket },
        p2p: { ...p2p, enabled: false },
        websocket: withParam(websocket, 'vnode', vnode)
    };
}

/** The main room's configuration while the client is at a visitor node. */
export function restoreConferenceOptions(state: RootState): Config | undefined {
    const { oldConfig } = state['features/base/config'];

    return (
        oldConfig && {
            bosh: oldConfig.bosh,
            disableFocus: false,
            focusUserJid: oldConfig.focusUserJid,
            hosts: { domain: oldConfig.hosts.domain, muc: oldConfig.hosts.muc },
            oldConfig: undefined,
            websocket: oldConfig.websocket
        }
    );
}
