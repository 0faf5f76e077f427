import type { ComponentType } from 'preact';

import { addItem, getItem, Loaded, type OrgDetail, type ScreenProps, SESSION, useLoaded } from '../foundation/kit';
import type { Params } from '../foundation/page/address';
import { api } from './api';

/** The organization that the address names, or the one that an earlier screen of this web view was opened for. */
export function orgCodeOf({ orgcode }: Params) {
    if (orgcode) {
        addItem(SESSION.ORG_CODE, orgcode);
    }

    return orgcode || getItem(SESSION.ORG_CODE) || '';
}

/** Keeps the organization for the screens above this one. */
export const keepOrg = (org: OrgDetail) => addItem(SESSION.ORG, org, true);

export async function loadOrg(code: string) {
    const org = await api.getOrgInfo(code, true);

    keepOrg(org);

    return org;
}

async function knownOrg(code: string) {
    const known = getItem<OrgDetail>(SESSION.ORG, true);

    return known?.org_code === code ? known : loadOrg(code);
}

/** A screen that needs the organization's record, which mostly is there already. */
export const withOrg = (Content: ComponentType<{ org: OrgDetail; params: Params }>) =>
    function WithOrg({ params }: ScreenProps) {
        const code = orgCodeOf(params);
        const org = useLoaded(() => knownOrg(code), [code]);

        return <Loaded of={org}>{known => <Content org={known} params={params} />}</Loaded>;
    };
