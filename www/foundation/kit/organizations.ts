import { pathOf } from '../page/address';
import type { NamedInLanguages } from '../phrases';
import { answerTo } from './answers';
import organizationPicture from './organization.png';
import { getDeviceInfo } from './platform';
import { authRequest, request, resultOf } from './request';

/** Stands for an organization without a logo; the host can load it too. */
export const DEFAULT_AVATAR = new URL(organizationPicture, location.href).href;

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
export const getMyOrganizationsInfo = () =>
    authRequest<OrgEntry[] | null>('/organizations').then(found => (found ?? []).filter(Boolean));

export const isAmong = (organizations: OrgEntry[], wanted: Pick<OrgEntry, 'org_code' | 'domain_id'>) =>
    organizations.some(({ domain_id, org_code }) => domain_id === wanted.domain_id && org_code === wanted.org_code);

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
    request<{ domain_settings: DomainSettings | null }>(
        pathOf`/domains/${answerTo(getDeviceInfo).domain_id}/settings`,
        {
            query: { refresh_time: -1 }
        }
    )
        .then(resultOf)
        .then(({ domain_settings }) => domain_settings ?? {});
