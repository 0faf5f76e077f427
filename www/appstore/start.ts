import { pageParams } from '../foundation/page/address';

/** For whom and for which organization the host opened the page. */
export interface OpenedFor {
    org: string;
    user: string;
}

/** Nothing when the host named no organization; some hosts write "null" then. */
export function openedFor(): OpenedFor | undefined {
    const { orgid: org, userid: user = '' } = pageParams();

    return org && org !== 'null' ? { org, user } : undefined;
}
