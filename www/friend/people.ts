import { callHost } from '../foundation/bridge/call';
import type { UserPageRequest } from '../foundation/bridge/services';
import { getAllUserRemarks } from '../foundation/kit';

/** The host's page about a person, or about a number that belongs to no user. */
export async function jumpInUserPage(page: Partial<UserPageRequest>) {
    await callHost('Quorvane_Contact', 'jumpInUserPage', {
        domain_id: '',
        user_id: '',
        username: '',
        mobile: '',
        registered: true,
        finish_view: false,
        ...page
    });
}

/** People under the names that the user gave them. Nobody stays nobody, whose row alone is missing then. */
export async function getNaming() {
    const remarks = new Map((await getAllUserRemarks()).map(({ user_id, remark }) => [user_id, remark]));

    return <Person extends { user_id: string; name: string }>(person: Person): Person =>
        person && { ...person, name: remarks.get(person.user_id) || person.name };
}
