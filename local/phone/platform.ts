/** What the host itself asks of the platform, as the signed-in user. */
import type {
    ManagedAppInfo,
    Organization,
    ScopeOrganization,
    SignedInSession
} from '../../www/foundation/bridge/services';
import { type NamedInLanguages, nameIn } from '../../www/foundation/phrases';
import { type Person, people } from '../servers/people';
import { SERVER } from './addresses';
import { phone } from './state';

/**
 * A body makes the call a POST, its absence a GET. The token is read from the signed-in person at
 * each call unless one is passed. A reply counts only with status 0 and a truthy result: an empty
 * list passes, while null, or an answer that is not JSON, throws with the platform's message or
 * the general one.
 */
async function ask<Result>(path: string, body?: unknown, token = phone.person.access_token): Promise<Result> {
    const address = new URL(`${SERVER}/api${path}`);

    address.searchParams.set('access_token', token);

    const response = await fetch(address, {
        method: body ? 'POST' : 'GET',
        headers: body ? { 'Content-Type': 'application/json' } : {},
        body: body ? JSON.stringify(body) : undefined
    }).catch(() => {
        throw new Error('The platform cannot be reached');
    });
    const reply = await response.json().catch(() => undefined);

    if (reply?.status !== 0 || !reply.result) {
        throw new Error(reply?.message || 'The platform gave no usable answer');
    }

    return reply.result;
}

export interface Account extends Omit<Person, 'access_token' | 'client_id'> {
    /** Their codes. */
    organizations: string[];
}

/** Everybody with an account; people register, and join organizations, while the phone is on. */
export async function everybody(): Promise<Account[]> {
    // Not sent through ask: this address takes no token and answers with the bare list, without
    // status and result.
    const response = await fetch(`${SERVER}/control/people`);

    return response.json();
}

/** Who has just signed in on a page; the phone may never have heard of them. */
export async function personOf({ access_token, client_id, username }: SignedInSession): Promise<Person> {
    // Asks with the token of the new session, because the phone may still be signed in as somebody
    // else.
    const { users } = await ask<{ users: Person[] }>(
        `/users?matching=true&query=${encodeURIComponent(username)}`,
        undefined,
        access_token
    );

    if (!users[0]) {
        throw new Error('The platform does not know this user');
    }

    // A known person is updated in place, so whoever holds that object from people sees the new
    // token too. Someone unknown becomes a new object, with an empty job title unless the platform
    // sends one.
    const known = people.find(({ user_id }) => user_id === users[0].user_id);

    return Object.assign(known ?? { job_title: '' }, users[0], { access_token, client_id });
}

/** The platform keeps names escaped; the phone shows them as they read. */
export const plain = (text = '') => new DOMParser().parseFromString(text, 'text/html').body.textContent ?? '';

export const myOrganizations = async () =>
    (await ask<{ organizations: Organization[] }>(`/users/${phone.person.user_id}/organizations`)).organizations;

interface Department extends ScopeOrganization {
    children: ScopeOrganization[];
}

/** The organization itself and its first level. */
export async function departmentsOf(organization: string): Promise<ScopeOrganization[]> {
    // The reply is a list whose first entry is the organization. A root with two children gives
    // three results, the root first, each cut down to id, name and path.
    const [root] = await ask<Department[]>(
        `/organizations/${organization}/view?org_skip=0&org_limit=50&employee_skip=0&employee_limit=0`
    );

    return [root, ...root.children].map(({ id, name, path }) => ({ id, name: plain(name), path }));
}

/**
 * A function rather than a constant, so that the path follows a change of the signed-in user.
 */
const myApps = () => `/users/${phone.person.user_id}/apps`;

export async function managedApp(organization: string, appId: string): Promise<ManagedAppInfo> {
    // The names in other languages are taken out, so the result carries a single name, chosen for
    // the phone's current language.
    const { en_name, tw_name, ...app } = await ask<ManagedAppInfo & NamedInLanguages>(
        `/organizations/${organization}/apps/${encodeURIComponent(appId)}`
    );

    return { ...app, name: nameIn({ name: app.name, en_name, tw_name }, phone.language) };
}

export const tellInstalled = (organization: string, bundle_ids: string[]) =>
    ask(myApps(), { org_id: organization, bundle_ids });

interface Employee {
    user_id: string;
    name: string;
    positions: { job_title: string; org_path: string }[];
}

export async function employee(organization: string, username: string) {
    const found = await ask<Employee[]>('/organizations/employees', { query: username, org_codes: [organization] });

    // An empty list is truthy and passes ask, so no match gives undefined here; the cast makes
    // callers handle that. Of several matches the first is taken.
    return found[0] as Employee | undefined;
}
