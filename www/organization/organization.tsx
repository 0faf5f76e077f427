import type { ComponentType } from 'preact';

import {
    addItem,
    announcer,
    getItem,
    Loaded,
    nameIn,
    type OrgDetail,
    Refusal,
    type ScreenProps,
    SESSION,
    useLoaded,
    useTitleBar
} from '../foundation/kit';
import type { Params } from '../foundation/page/address';
import type { LoadedValue } from '../foundation/ui';
import { api } from './api';
import type { EmployeePosition, OrgEmployee } from './records';

/** The organization that the address names, or the one that an earlier screen of this web view was opened for. */
export function orgCodeOf({ orgcode }: Params) {
    if (orgcode) {
        addItem(SESSION.ORG_CODE, orgcode);
    }

    return orgcode || getItem(SESSION.ORG_CODE) || '';
}

/** The organization as this web view knows it, if it does. */
export const knownOrg = () => getItem<OrgDetail | null>(SESSION.ORG, true);

/** A position tells its department in the main language, and only the organization itself is known by other names. */
export function departmentName({ org_id, org_name }: Pick<EmployeePosition, 'org_id' | 'org_name'>) {
    const org = knownOrg();

    return org?.id === org_id ? nameIn(org) : org_name;
}

const keepOrg = (org: OrgDetail | null) => addItem(SESSION.ORG, org, true);

export async function loadOrg(code: string) {
    const org = await api.getOrgInfo(code, true);

    keepOrg(org);

    return org;
}

/**
 * For a change of the organization, its departments or its members. Tells the member when nothing else has changed, and
 * everybody still stands where they stood.
 */
export const [tellOrgChange, useOrgChange] = announcer<OrgEmployee | undefined>();

/** After a change that nobody answered: the platform may have made it all the same. */
export function tellLostAnswer(error: unknown) {
    if (!(error instanceof Refusal)) {
        // Whoever needs it next asks for it.
        keepOrg(null);
        tellOrgChange();
    }
}

/** What was typed into a form that the user left while it was sent, and that then failed. The next one begins with it. */
export function keptDraft<T>() {
    let kept: T | undefined;

    return {
        keep(typed: T) {
            kept = typed;
        },
        take() {
            const typed = kept;

            kept = undefined;

            return typed;
        }
    };
}

/** After the platform took new names or a new logo. */
export function changeOrg(org: OrgDetail, changed: Partial<OrgDetail>) {
    keepOrg({ ...org, ...knownOrg(), ...changed });
    tellOrgChange();
}

function Waiting({ org, title }: { org: LoadedValue<OrgDetail>; title: string }) {
    useTitleBar({ title });

    return <Loaded of={org}>{() => null}</Loaded>;
}

export interface OrgScreenProps {
    org: OrgDetail;
    title: string;
    options?: any;
}

/** A screen that needs the organization's record, which mostly is there already. */
export const withOrg = (title: string, Content: ComponentType<OrgScreenProps>) =>
    function WithOrg({ params, options }: ScreenProps) {
        const code = orgCodeOf(params);
        const org = useLoaded(async () => {
            const known = knownOrg();

            return known?.org_code === code ? known : loadOrg(code);
        }, [code]);

        return org.value ? (
            <Content org={org.value} title={title} options={options} />
        ) : (
            <Waiting org={org} title={title} />
        );
    };
