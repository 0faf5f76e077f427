import { callHost } from '../foundation/bridge/call';
import type { SendOptions } from '../foundation/http';
import {
    answerTo,
    getAccessToken,
    getDeviceInfo,
    getLoginUserInfo,
    makeImagesLinkByMediaid,
    type OrgDetail,
    request,
    resultOf,
    Status
} from '../foundation/kit';
import { pathOf, withQuery } from '../foundation/page/address';
import { t } from './phrases';
import type { AppCategory, AppPage, Solution } from './records';
import { cleanKeyword } from './rules/rows';

/** An installation that belongs to no domain gets its pictures from this one. */
export const getDevice = () => getDeviceInfo('quorvane');

/** So many apps come with one request. */
export const PAGE_SIZE = 20;

let renewal: Promise<unknown> | undefined;

/** The host lets the user sign in again on a page of its own. */
function renewToken() {
    renewal ??= new Promise<void>((resolve, reject) => {
        window.addEventListener('focus', () => resolve(), { once: true });
        callHost('Quorvane_Auth', 'onAccessTokenOverdue').catch(reject);
    })
        .then(() => getLoginUserInfo())
        .catch(() => undefined)
        .finally(() => {
            renewal = undefined;
        });

    return renewal;
}

/** The token goes along in a header. When it is overdue, the request waits until the user is back with a new one. */
async function ask<T>(path: string, options: SendOptions = {}, inAddress = false): Promise<T> {
    const token = getAccessToken();
    const reply = await request<T>(path, {
        ...options,
        query: { ...(inAddress && { access_token: token }), ...options.query },
        headers: { 'X-QV-TOKEN': token }
    }).catch(() => {
        throw new Error(t('message.error'));
    });

    if (reply.status === Status.TOKEN_NOT_FOUND) {
        // The answer may come after the user has signed in again for another request.
        if (getAccessToken() === token) {
            await renewToken();
        }
        // Who came back without signing in isn't sent there again.
        if (getAccessToken() !== token) {
            return ask(path, options, inAddress);
        }
    }

    return resultOf(reply);
}

const asUser = <T>(path: string, options?: SendOptions) => ask<T>(path, options, true);
const post = (path: string, body?: unknown, query?: SendOptions['query']) =>
    asUser(path, { method: 'POST', body, query });

interface AppQuery {
    user: string;
    org: string;
    category?: string;
    keyword?: string;
    language?: 'zh' | 'en';
    skip: number;
}

/** One app of an organization, as its administrators set it. A solution that was just acquired is an agent. */
export interface ManagedApp {
    org: string;
    app: string;
    isAgent: boolean;
}

const setting = ({ org, app, isAgent }: ManagedApp, name: string, body?: unknown) =>
    post(pathOf`/organizations/${org}/apps/${app}/${name}`, body, { is_agent: isAgent || undefined });

export const api = {
    apps: ({ user, org, category = '', keyword = '', language, skip }: AppQuery) =>
        ask<AppPage>(pathOf`/users/${user}/apps`, {
            query: {
                org_id: org,
                category_id: category,
                kw: cleanKeyword(keyword),
                skip,
                limit: PAGE_SIZE,
                lang_type: language ?? '',
                platforms: `${answerTo(getDevice).device_platform},general`,
                access_type: 'mobile'
            }
        }),

    categories: (org_id: string) =>
        ask<{ records?: AppCategory[] | null }>('/categories', { query: { org_id } }).then(({ records }) =>
            (records ?? []).filter(Boolean)
        ),

    organization: (org: string) => asUser<OrgDetail>(pathOf`/organizations/${org}`),

    solutionCategories: (org: string) =>
        asUser<AppCategory[] | null>(pathOf`/organizations/${org}/isv-categories`).then(categories =>
            (categories ?? []).filter(Boolean)
        ),

    solutions: (org: string) =>
        asUser<{ records?: Solution[] | null }>(pathOf`/organizations/${org}/isv-apps`).then(({ records }) =>
            (records ?? []).filter(Boolean)
        ),

    /** The organization gets the solution as an app in this category. */
    acquire: (org: string, { id, vendor_id, suite_id }: Solution, category?: AppCategory) =>
        post(pathOf`/organizations/${org}/suite-apps`, {
            vendor_id,
            suite_id,
            apps: [{ catalog_domain: category?.domain_id, catalog_id: category?.id, agent_id: id }],
            disabled: false
        }),

    setRange: (app: ManagedApp, scopes: string[]) => setting(app, 'scopes', { code: app.org, scopes }),
    setCategory: (app: ManagedApp, { id, domain_id }: AppCategory) =>
        setting(app, 'catalog', { catalog_id: id, catalog_domain: domain_id }),
    setShortcut: (app: ManagedApp, shortcut: boolean) => setting(app, 'shortcut', { shortcut }),
    setPin: (app: ManagedApp, pin: boolean) => setting(app, pin ? 'pin' : 'unpin')
};

/** The address of a picture, which the platform keeps or which lies elsewhere. */
export function pictureOf(path: string | undefined) {
    if (!path || /^https?:\/\//.test(path)) {
        return path || undefined;
    }

    return withQuery(makeImagesLinkByMediaid(path), { domain_id: answerTo(getDevice).domain_id });
}
