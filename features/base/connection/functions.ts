import type { Hosts } from 'lib-virel-meet';

import type { RootState } from '../redux/types';
import { getURLWithoutParams } from '../util/uri';

function getMeetingLocation(state: RootState): URL | undefined {
    return state['features/base/connection'].locationURL ?? state['features/base/config'].locationURL;
}

/** Nothing else, nor the same address anew, has been opened since it was `locationURL`. */
export const isAtLocation = (state: RootState, locationURL?: URL): boolean =>
    state['features/base/connection'].locationURL === locationURL && !state['features/base/config'].locationURL;

/** The link that brings other people into this meeting. */
export function getInviteURL(state: RootState): string {
    const location = getMeetingLocation(state);

    if (!location) {
        throw new Error('Can not get invite URL - the app is not ready');
    }
    const { brandingRoomAlias, customeInviteDomain } = state['features/base/config'];
    const url = getURLWithoutParams(location);
    const meeting = brandingRoomAlias || url.pathname.replace('/', '');

    if (customeInviteDomain && typeof customeInviteDomain === 'string') {
        return customeInviteDomain.replace('%s', () => meeting);
    }
    const { inviteDomain } = state['features/dynamic-branding'];

    return inviteDomain ? `${inviteDomain}/${meeting}` : url.href;
}

/** A full user address; a name that is none yet gets the deployment's domain. */
export const toJid = (id: string, hosts: Hosts = {}): string =>
    id.includes('@') ? id : `${id}@${hosts.authdomain ?? hosts.domain}`;
