/*
 * Registers the operations on organizations, their settings, applications, administrators,
 * departments and employees. An operation first has the platform resolve the caller, mostly
 * together with the organization and the role that is needed, then validates the input and reads
 * or changes that organization. Input that does not fit is refused by throwing a Refusal before
 * anything is changed. Lists are cut into pages or capped here, while the rules of departments and
 * employees are left to the organization's own methods.
 */
import { escapeString } from '../../../www/foundation/http/escape';
import { THEMES } from '../../../www/organization/themes';
import { bodyOf, count, type Operation, Refusal, text, texts } from '../answer';
import type { Department, Names } from './organization';
import type { Platform } from './platform';
import { Status } from './status';

export type Add = (method: 'GET' | 'POST' | 'DELETE', path: string, operation: Operation) => void;

/**
 * Takes over only the names that were sent as strings, trimmed and then escaped. A body of { name:
 * ' Acme ', en_name: 5 } gives just { name: 'Acme' }, so callers can tell a name that was not sent
 * from one that was.
 */
function namesOf(body: Record<string, unknown>): Partial<Names> {
    return Object.fromEntries(
        ['name', 'en_name', 'tw_name']
            .filter(key => typeof body[key] === 'string')
            .map(key => [key, escapeString((body[key] as string).trim())])
    );
}

/** A department as its parent's list shows it, without what is below it. */
function nodeOf({ children, employees, ...node }: Department) {
    // Employees count as well: a department without departments below it but with one employee has
    // has_children true.
    return { ...node, has_children: children.length + employees.length > 0 };
}

/** What the owner and the administrators of an organization do with it, and what its members see of it. */
export function addAdministration(add: Add, platform: Platform) {
    add('GET', '/organizations/:org', request => {
        // Called only for its check of the caller; the result is not needed, and membership is not
        // asked for.
        platform.user(request);

        return platform.organization(request.params.org).detail(request.query.counting === 'true');
    });

    add('POST', '/admin/organizations', request => {
        const founder = platform.user(request);
        const body = bodyOf(request);

        return platform.found(namesOf(body), text(body.logo), founder);
    });

    add('DELETE', '/admin/organizations/:org', request => {
        platform.organizations.delete(platform.asOwner(request, request.params.org).org_code);
    });

    add('POST', '/admin/organizations/:org/profile', request => {
        const organization = platform.asOwner(request, request.params.org);
        const body = bodyOf(request);
        const names = namesOf(body);

        // rename() gets the full set of names, so those not sent are filled in from the present
        // ones. A request with only a logo skips this.
        if (Object.keys(names).length) {
            organization.rename({ ...organization.names, ...names });
        }
        // An empty logo keeps the present one, so this operation can not remove it.
        organization.logo = text(body.logo) || organization.logo;
    });

    add('GET', '/organizations/:org/settings', request => {
        const { theme, joinPolicy } = platform.asMember(request, request.params.org);

        return { theme_settings: { theme }, application_settings: { policy: joinPolicy } };
    });

    add('POST', '/admin/organizations/:org/settings', request => {
        const organization = platform.asAdministrator(request, request.params.org);
        const { type, theme } = bodyOf(request);

        // hasOwn looks only at the themes' own keys; with "in", an inherited name such as
        // "toString" would pass as a theme.
        if (type !== 'SYSTEM' || !Object.hasOwn(THEMES, text(theme))) {
            throw new Refusal(Status.BAD_REQUEST, 'There is no such theme.');
        }
        organization.theme = text(theme);
    });

    add('POST', '/organizations/:org/settings/application', request => {
        const organization = platform.asAdministrator(request, request.params.org);
        const { policy } = bodyOf(request);

        if (policy !== 'direct' && policy !== 'approve') {
            throw new Refusal(Status.BAD_REQUEST, '"policy" is "direct" or "approve".');
        }
        organization.joinPolicy = policy;
    });

    add('GET', '/admin/organizations/:org/applications', request => {
        const organization = platform.asAdministrator(request, request.params.org);
        const { status, skip, limit } = request.query;
        const first = count(skip);
        // "status" can name several states, separated by commas.
        const records = organization.applicationsOf(text(status).split(','));

        // total_count is the number before paging: of 23 records, a start of 20 and a limit of 5
        // give 3 records and a total of 23.
        return { records: records.slice(first, first + count(limit, 10)), total_count: records.length };
    });

    add('POST', '/admin/organizations/:org/applications', request => {
        const organization = platform.asAdministrator(request, request.params.org);
        const { applications, ops } = bodyOf(request);

        if (ops !== 'APPROVE' && ops !== 'REJECT') {
            throw new Refusal(Status.BAD_REQUEST, '"ops" is "APPROVE" or "REJECT".');
        }
        // Only the two values are left at this point, so whatever is not "APPROVE" is a rejection.
        organization.decide(texts(applications), ops === 'APPROVE');
    });

    add('GET', '/organizations/:org/admins', request => {
        const { org_code, owner, administrators, employees } = platform.asMember(request, request.params.org);

        // The owner comes first and is kept apart from the list of administrators. Ids without an
        // employee drop out below.
        return [owner, ...administrators]
            .map(userId => employees.get(userId))
            .filter(employee => employee !== undefined)
            .map(({ id, user_id, name, username, avatar }) => ({
                id,
                org_code,
                user_id,
                name,
                username,
                avatar,
                type: user_id === owner ? 'OWNER' : 'SUPER_ADMIN'
            }));
    });

    add('POST', '/organizations/:org/admins', request => {
        const { owner, administrators, employees } = platform.asAdministrator(request, request.params.org);
        const added = texts(bodyOf(request).adminIds);

        // One id that is no member refuses the whole request, so nothing is added in part. The
        // length is asked separately because every() is true for an empty list.
        if (!added.length || !added.every(userId => employees.has(userId))) {
            throw new Refusal(Status.BAD_REQUEST, 'Only members can become administrators.');
        }
        // Changes the array in place, since a new one assigned here would not reach the
        // organization. With owner u-anna and administrator u-ben, adding u-chen twice, u-ben and
        // u-anna appends u-chen once.
        administrators.push(...new Set(added.filter(userId => userId !== owner && !administrators.includes(userId))));
    });

    add('DELETE', '/organizations/:org/admins/:user', request => {
        const { owner, administrators } = platform.asOwner(request, request.params.org);
        const index = administrators.indexOf(request.params.user);

        // Asked before the index, so the owner gets this answer whether or not the list names
        // them.
        if (request.params.user === owner) {
            throw new Refusal(Status.BAD_REQUEST, 'The owner stays an administrator.');
        }
        // An index of -1 must not reach splice(), which would then remove the last administrator.
        if (index < 0) {
            throw new Refusal(Status.NOT_FOUND, 'This person is no administrator any more.');
        }
        administrators.splice(index, 1);
    });

    add('GET', '/organizations/:org/view', request => {
        const organization = platform.asMember(request, request.params.org);
        const { org_id, org_skip, org_limit, employee_skip, employee_limit } = request.query;
        // Without org_id the view starts at the root. Children and employees are split off because
        // the answer holds only a page of each.
        const { children, employees, ...node } = organization.department(text(org_id) || organization.root.id);
        // A page has at most 100 entries: a skip of 10 and a limit of 500 give the entries 10 to
        // 109. Departments and employees are paged independently.
        const page = <T>(list: T[], skip: unknown, limit: unknown) =>
            list.slice(count(skip), count(skip) + Math.min(count(limit), 100));

        return [
            {
                ...node,
                children: page(children, org_skip, org_limit).map(nodeOf),
                employees: page(employees, employee_skip, employee_limit)
            }
        ];
    });

    add('POST', '/organizations/employees', request => {
        const { query, org_codes } = bodyOf(request);

        // Membership is checked for each code on its own. The cap of 100 is for all organizations
        // together, so hits of the codes named first take the places first.
        return texts(org_codes)
            .flatMap(code => platform.asMember(request, code).search(text(query)))
            .slice(0, 100);
    });

    add('POST', '/organizations/:org/nodes', request =>
        nodeOf(platform.asAdministrator(request, request.params.org).addDepartment(bodyOf(request)))
    );

    add('POST', '/organizations/:org/employees', request => {
        const organization = platform.asAdministrator(request, request.params.org);
        const body = bodyOf(request);
        // Whoever has an account already becomes a member with it.
        const { user_id, avatar } = platform.context.people.find(({ username }) => username === body.username) ?? {};

        // user_id and avatar stand after the body so that they replace whatever it has under these
        // names, with undefined if no account has the username.
        return organization.saveEmployee({ ...body, user_id, avatar });
    });

    // The user id comes from the path and goes in as the second argument, which the operation for
    // a new employee leaves out.
    add('POST', '/organizations/:org/employees/:user', request =>
        platform.asAdministrator(request, request.params.org).saveEmployee(bodyOf(request), request.params.user)
    );
}
