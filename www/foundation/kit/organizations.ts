import { pathOf } from '../page/address';
import type { NamedInLanguages } from '../phrases';
import { answerTo } from './answers';
import { getDeviceInfo } from './platform';
import { authRequest, request, resultOf } from './request';

export interface OrgDetail extends NamedInLanguages {
    /** The department that all others lie in. */
    id: string;
    path: string;
    org_code: string;
    /** Media id, may be empty. */
    logo: string;
    /** User id. */
    owner: string;
    domain_id: string;
    /** Only when the request asked for it. */
    all_employee_count?: number;
}

/** An organization as lists show it. */
export type OrgEntry = NamedInLanguages & Pick<OrgDetail, 'org_code' | 'domain_id' | 'logo'>;

/** Those that the user belongs to. */
export const getMyOrganizationsInfo = () => authRequest<OrgEntry[] | null>('/organizations').then(found => found ?? []);

/** What the platform domain of the user allows. */
export interface DomainSettings {
    org_settings?: {
        /** Organizations manage their members in the app. */
        request_enabled?: boolean;
        /** "admin": only administrators may found organizations. */
        permission?: string;
    };
    user_settings?: { relationships_enabled?: boolean };
    security_settings?: { open_registration?: boolean };
    /** Where the app can be downloaded. */
    quorvane_url?: string;
}

export const getDomainsSetting = () =>
    request<{ domain_settings: DomainSettings }>(pathOf`/domains/${answerTo(getDeviceInfo).domain_id}/settings`, {
        query: { refresh_time: -1 }
    })
        .then(resultOf)
        .then(({ domain_settings }) => domain_settings);
