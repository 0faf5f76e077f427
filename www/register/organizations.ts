import { addItem, goBack, isOpen, leaveApp, type OrgEntry, SESSION, useBackKey } from '../foundation/kit';

/** Keeps for other pages of this web view to which organizations the user belongs. */
export const keepOrganizations = (organizations: OrgEntry[]) =>
    addItem(SESSION.ORGANIZATIONS, organizations.map(({ domain_id, org_code }) => domain_id + org_code).join('/'));

/** Above the welcome screen, which follows a sign-in, the back key ends the whole start. */
export function useWayOut() {
    const isStart = isOpen('/welcome');

    useBackKey(isStart ? leaveApp : () => goBack());

    return { showBack: !isStart, showClose: isStart };
}
