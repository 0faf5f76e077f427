/*
 * Turns the administrators' actions into requests to the platform and evens out its answers, so
 * that callers get lists and objects instead of null. Most calls go through authRequest, directly
 * or by way of `post`. Invitation links differ: their address is built by hand with the token
 * inside, because the same address has to work both as a request and as the source of a picture.
 */
import {
    answerTo,
    asUser,
    authRequest,
    getAccessToken,
    getApiConfig,
    type OrgDetail,
    request
} from '../foundation/kit';
import { joinUrl, pathOf, withQuery } from '../foundation/page/address';
import type { JoinPolicy, OrgAdmin, OrgApplication, OrgEmployee, OrgLevel, OrgSettings } from './records';
import type { Names } from './rules/names';

/** So many departments, and so many members, come with one request. */
export const LEVEL_SIZE = 100;

export interface Invitation {
    inviter: string;
    app_name: string;
    appDownloadUrl?: string;
    /** The language of the invitation page. */
    lang: string;
}

/** The server reads "props" as pairs with an escaped "=", which it keeps with the link. */
function invitationPath(code: string, format: '' | 'url', { inviter, app_name, appDownloadUrl, lang }: Invitation) {
    // For "en" and "A,b" this gives lang%3den and app_name%3dA%2Cb. Escaping the name keeps its
    // comma apart from the commas that join the pairs.
    const props = [`lang%3d${lang}`, `app_name%3d${encodeURIComponent(app_name)}`];

    // The pair is left out altogether when there is no download address.
    if (appDownloadUrl) {
        props.push(`appDownloadUrl%3d${encodeURIComponent(appDownloadUrl)}`);
    }

    // The props are added after withQuery, which would otherwise escape their percent signs a
    // second time. Putting the array into the string joins it with commas.
    return `${withQuery(pathOf`/organizations/${code}/share`, { access_token: getAccessToken(), format, inviter })}&props=${props}`;
}

/**
 * The answer's type is unknown unless the caller names one, which suits the calls that only need
 * to succeed.
 */
const post = <T = unknown>(path: string, body: unknown) => authRequest<T>(path, { method: 'POST', body });

/** What the platform does for the administrators of an organization. */
export const api = {
    // False is turned into undefined, which keeps "counting" out of the address. pathOf escapes
    // the code, so "a/../b" stays a single segment, a%2F..%2Fb.
    getOrgInfo: (code: string, counting = false) =>
        authRequest<OrgDetail>(pathOf`/organizations/${code}`, { query: { counting: counting || undefined } }),

    /** Changes the names or the logo. */
    editProfile: (code: string, profile: Names | { logo: string }) =>
        post(pathOf`/admin/organizations/${code}/profile`, profile),

    // An organization without settings answers null, which becomes an empty object.
    getOrgSetting: (code: string) =>
        authRequest<OrgSettings | null>(pathOf`/organizations/${code}/settings`, { query: { refresh_time: -1 } }).then(
            settings => settings ?? {}
        ),

    setOrgSkin: (code: string, theme: string) =>
        post(pathOf`/admin/organizations/${code}/settings`, { type: 'SYSTEM', theme }),

    setApplicationSetting: (code: string, policy: JoinPolicy) =>
        post(pathOf`/organizations/${code}/settings/application`, { policy }),

    // The path is built inside the function given to asUser. When the token turns out to be
    // outdated, the repeated call reads the new one; a path built beforehand would carry the old
    // one again.
    getShareLink: (code: string, invitation: Invitation) =>
        asUser(() => request<{ content: string }>(invitationPath(code, 'url', invitation))).then(
            ({ content }) => content
        ),

    /** The address of a picture that the platform draws. */
    getQRCode: (code: string, invitation: Invitation) =>
        joinUrl(answerTo(getApiConfig).base_path, invitationPath(code, '', invitation)),

    // Both a null answer and null records come out as an empty list. `status` is passed on as the
    // caller wrote it.
    approvalPetitions: (code: string, status: string, skip: number, limit: number) =>
        authRequest<{ records: OrgApplication[] | null } | null>(pathOf`/admin/organizations/${code}/applications`, {
            query: { status, skip, limit }
        }).then(found => found?.records ?? []),

    // Decides all the given applications in one request with the same outcome.
    decide: (code: string, applications: string[], ops: 'APPROVE' | 'REJECT') =>
        post(pathOf`/admin/organizations/${code}/applications`, { applications, ops }),

    // Null entries are dropped as well as a null list, so callers can read each administrator's
    // fields without checking.
    getAdministratorList: (code: string) =>
        authRequest<OrgAdmin[] | null>(pathOf`/organizations/${code}/admins`, { query: { primary: false } }).then(
            found => (found ?? []).filter(Boolean)
        ),

    // Everybody added here gets the same type, with empty scopes and features.
    addAdministrator: (code: string, adminIds: string[]) =>
        post(pathOf`/organizations/${code}/admins`, { adminIds, type: 'super_admin', scopes: [], features: [] }),

    removeAdministrator: (code: string, userId: string) =>
        authRequest(pathOf`/organizations/${code}/admins/${userId}`, { method: 'DELETE' }),

    /** One level of the tree; a kind that `paging` leaves out doesn't come. */
    getContacts: (code: string, org_id: string, paging: LevelPaging) =>
        authRequest<OrgLevel[] | null>(withQuery(pathOf`/organizations/${code}/view`, { org_id }), {
            query: {
                filter_senior: false,
                rank_view: true,
                org_skip: 0,
                org_limit: 0,
                employee_skip: 0,
                employee_limit: 0,
                ...paging,
                duplicate_removal: false
            }
        }).then(levels => levels?.[0] ?? {}),

    // Searches a single organization, although the request takes a list of codes. Null entries are
    // dropped as in getAdministratorList.
    searchContacts: (code: string, query: string) =>
        post<OrgEmployee[] | null>('/organizations/employees', {
            filter_senior: false,
            rank_view: true,
            query,
            view_acl: true,
            org_codes: [code]
        }).then(found => (found ?? []).filter(Boolean)),

    addOrg: (code: string, department: NewDepartment) => post(pathOf`/organizations/${code}/nodes`, department),

    /** Adds a member, or changes the one of this user id. */
    saveEmployee: (code: string, employee: Partial<OrgEmployee>, userId?: string) =>
        post(
            userId === undefined
                ? pathOf`/organizations/${code}/employees`
                : pathOf`/organizations/${code}/employees/${userId}`,
            employee
        )
};

/**
 * These values override the zeros that getContacts starts from. With org_skip 100 and org_limit
 * 100, the second hundred departments come and employee_limit stays 0, so no members do.
 */
export interface LevelPaging {
    org_skip?: number;
    org_limit?: number;
    employee_skip?: number;
    employee_limit?: number;
}

/**
 * Sent as it is as the body of addOrg, so the field names are those of the request.
 */
export interface NewDepartment {
    parent_path: string;
    parent_id: string;
    name: string;
    sort_order: number;
    /** A company or a department. */
    type: 'O' | 'OU';
}
