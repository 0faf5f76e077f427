import type { NetworkRequest } from '../../../www/foundation/bridge/services';
import { ORGANIZATION } from '../../servers/people';
import { mayKnowUser, pictureOf, SERVER } from '../addresses';
import type { PhoneServices } from '../bridge';
import { toast } from '../layers';
import { managedApp, tellInstalled } from '../platform';
import { phone } from '../state';
import { t } from '../texts';
import { openView } from '../views';
import { currentOrganization } from './organization';

export const Quorvane_AppStore: PhoneServices['Quorvane_AppStore'] = {
    async installApp(_, { app_entries }) {
        const { org_code } = await currentOrganization();

        await tellInstalled(
            org_code,
            app_entries.flatMap(({ entries }) => entries)
        );
        toast(`${t('installed')}: ${app_entries.length}`);

        return { status: 0 };
    },
    async adminQueryApp(_, { app_id }) {
        const { org_code } = await currentOrganization();

        return managedApp(org_code, app_id);
    },
    adminRefreshApps: () => undefined,
    route: (_, { scheme_url = '' }) => void openView(scheme_url),
    showAppListById: (_, { org_id = ORGANIZATION }) =>
        void openView(`/www/appstore/index.html?userid=${phone.person.user_id}&orgid=${org_id}`)
};

async function request({ url, method = 'GET', timeout, header = {}, data }: NetworkRequest, signed: boolean) {
    const address = new URL(url, SERVER);
    const headers = new Headers(header);
    const body = method === 'GET' || data === undefined ? undefined : JSON.stringify(data);

    if (method === 'GET') {
        for (const [key, value] of Object.entries((data as Record<string, unknown>) ?? {})) {
            address.searchParams.set(key, String(value));
        }
    }
    if (signed && mayKnowUser(address.href)) {
        headers.set('X-QV-TOKEN', phone.person.access_token);
        address.searchParams.set('access_token', phone.person.access_token);
    }
    if (body && !headers.has('Content-Type')) {
        headers.set('Content-Type', 'application/json');
    }
    const response = await fetch(address, {
        method,
        headers,
        body,
        signal: timeout ? AbortSignal.timeout(timeout) : undefined
    }).catch(error => {
        throw new Error(
            error.name === 'TimeoutError' ? 'The server did not answer in time' : 'The server cannot be reached'
        );
    });

    if (!response.ok) {
        throw new Error(`The server answered ${response.status}`);
    }
    const reply = await response.text();

    try {
        return { data: JSON.parse(reply) };
    } catch {
        return { data: reply };
    }
}

function authorised(url: string) {
    const address = new URL(url, SERVER);

    if (mayKnowUser(address.href)) {
        address.searchParams.set('access_token', phone.person.access_token);
    }

    return address.href;
}

export const Quorvane_Network: PhoneServices['Quorvane_Network'] = {
    request: (_, options) => request(options, false),
    authRequest: (_, options) => request(options, true),
    assembleAuthUrl: (_, { media_ids = [], urls = [] }) => ({
        result: { media_ids: media_ids.map(pictureOf), urls: urls.map(authorised) }
    })
};
