import type { VirelConference } from 'lib-virel-meet';

import type { RootState } from '../redux/types';
import { askService } from '../util/serviceClient';
import { KVORM_TENANT_PREFIX } from './constants';
import { logger } from './logger';

/** The tenant of a meeting of the hosted service, or an empty text. */
export function getKvormTenant(state: RootState): string {
    const segment = state['features/base/connection'].locationURL?.pathname.split('/')[1] ?? '';

    return segment.startsWith(KVORM_TENANT_PREFIX) ? segment : '';
}

export const isKvormMeeting = (state: RootState): boolean => getKvormTenant(state) !== '';

/** The token under which anybody may enter a tenant's meetings; nothing where the service gives none. */
export async function getVaasJWT(state: RootState): Promise<string | undefined> {
    const { vaasTokenUrl } = state['features/base/config'];
    const tenant = getKvormTenant(state);

    if (!vaasTokenUrl || !tenant) {
        return undefined;
    }
    try {
        return (await askService(`${vaasTokenUrl}/v1/public/token/${encodeURIComponent(tenant)}`)).token;
    } catch (error) {
        logger.error('Could not send request', error);

        return undefined;
    }
}

/** Which customer of the hosted service a conference belongs to; rejects when the service doesn't say. */
export async function sendGetCustomerIdRequest(
    conference: VirelConference,
    state: RootState
): Promise<{ customerId?: string } | undefined> {
    const { vaasConferenceCreatorUrl } = state['features/base/config'];
    const { roomjid } = conference.room;

    return vaasConferenceCreatorUrl && roomjid
        ? askService(vaasConferenceCreatorUrl, { query: { conference: roomjid } })
        : undefined;
}
