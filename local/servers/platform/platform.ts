/*
 * Holds the organizations in memory, together with friends, codes and app catalogues, and settles
 * what a caller may reach. A request is turned into a person, the organization is looked up by its
 * code, and then the person's place in it is tested, with a refusal thrown where a step fails. The
 * constructor fills the map of organizations from the seed, and newly founded ones go into the
 * same map, so lookups and searches treat both alike.
 */
import { randomUUID } from 'node:crypto';
import type { FastifyRequest } from 'fastify';
import { comparableNumber } from '../../../www/foundation/host/contacts';
import { escapeString } from '../../../www/foundation/http/escape';
import { Refusal } from '../answer';
import { type Context, caller } from '../context';
import type { Person } from '../people';
import type { Catalogue } from './catalogue';
import { seedCatalogue } from './catalogueSeed';
import { SecureCodes } from './codes';
import { Friends } from './friends';
import { type Names, Organization } from './organization';
import { seedBranches, seedOrganization } from './seed';
import { Status } from './status';

/** What the platform keeps, and who may do what. */
export class Platform {
    readonly organizations = new Map<string, Organization>();
    readonly friends: Friends;
    readonly codes: SecureCodes;
    private readonly catalogues = new Map<Organization, Catalogue>();

    constructor(readonly context: Context) {
        for (const organization of [seedOrganization(context.people), ...seedBranches()]) {
            this.organizations.set(organization.org_code, organization);
        }
        this.friends = new Friends(context.people);
        this.codes = new SecureCodes(context);
    }

    catalogue(organization: Organization) {
        // The seed runs once for an organization. Storing its result makes later calls return the
        // same object, so that changes made to it are kept.
        const known = this.catalogues.get(organization) ?? seedCatalogue(organization);

        this.catalogues.set(organization, known);

        return known;
    }

    user(request: FastifyRequest): Person {
        return caller(this.context, request);
    }

    /** The caller, who asks about himself under his account name or his user id. */
    self(request: FastifyRequest, account: string) {
        const person = this.user(request);

        // Either form will do: the tests reach the same person as '13800000001' and as 'u-anna'.
        if (account !== person.username && account !== person.user_id) {
            throw new Refusal(Status.NOT_ALLOWED, 'This belongs to somebody else.');
        }

        return person;
    }

    organizationsOf(userId: string) {
        return [...this.organizations.values()].filter(({ employees }) => employees.has(userId));
    }

    /** By a part of the name, or by the whole phone number of the owner. */
    find(query: string) {
        // Names are kept escaped, so the query is escaped as well: 'R & D' becomes 'r &amp; d' and
        // can match. The phone number is compared from the raw query instead.
        const wanted = escapeString(query.trim()).toLowerCase();

        return [...this.organizations.values()].filter(
            ({ names, owner, employees }) =>
                wanted !== '' &&
                (Object.values(names).some(name => name?.toLowerCase().includes(wanted)) ||
                    employees.get(owner)?.mobile === comparableNumber(query))
        );
    }

    /** Who belongs to an organization under this account name, if anybody does. */
    employee(username: string) {
        // The first match wins, in the order in which the organizations were added.
        for (const { employees } of this.organizations.values()) {
            for (const employee of employees.values()) {
                if (employee.username === username) {
                    return employee;
                }
            }
        }
    }

    /** What is known of a phone number's account, also of one that nobody has used yet. */
    account(username: string) {
        // An account goes before an employee's entry. A number known to neither, such as
        // 13911110000, gets the id u-13911110000 and serves as its own name.
        const known = this.context.people.find(person => person.username === username) ?? this.employee(username);
        const { user_id = `u-${username}`, name = username, avatar = '' } = known ?? {};

        return { user_id, name, avatar };
    }

    /** Founds an organization, whose founder owns it. */
    found({ name, ...others }: Partial<Names>, logo: string, founder: Person) {
        if (!name) {
            throw new Refusal(Status.BAD_REQUEST, 'The organization needs a name.');
        }
        // Compares letter for letter with the kept names. The seed keeps them escaped, so a name
        // has to arrive in that form: a bare '&' would not equal '&amp;'.
        if ([...this.organizations.values()].some(other => other.names.name === name)) {
            throw new Refusal(Status.ORG_IS_CREATED, 'An organization of this name exists already.');
        }
        const { domain_id, user_id } = founder;
        const organization = new Organization(`org-${randomUUID()}`, domain_id, user_id, { name, ...others });

        organization.logo = logo;
        // Joins a copy, so that the escaped name goes into the organization while the founder's
        // account keeps the plain one.
        organization.join({ ...founder, name: escapeString(founder.name) });
        // Entered in the map only here, so a refusal above leaves nothing behind.
        this.organizations.set(organization.org_code, organization);

        return { org_code: organization.org_code };
    }

    organization(code: string) {
        const organization = this.organizations.get(code);

        // Refusing here spares the callers a check for undefined.
        if (!organization) {
            throw new Refusal(Status.ORG_NOT_FOUND, 'The organization does not exist.');
        }

        return organization;
    }

    /** The organization, for those who belong to it. */
    asMember(request: FastifyRequest, code: string) {
        const { user_id } = this.user(request);
        const organization = this.organization(code);

        if (!organization.employees.has(user_id)) {
            throw new Refusal(Status.NOT_ALLOWED, 'Only members may do this.');
        }

        return organization;
    }

    asAdministrator(request: FastifyRequest, code: string) {
        const { user_id } = this.user(request);
        const organization = this.organization(code);

        // The owner passes without being on the list of administrators, since the seed puts only
        // the others there.
        if (organization.owner !== user_id && !organization.administrators.includes(user_id)) {
            throw new Refusal(Status.NOT_ALLOWED, 'Only administrators may do this.');
        }

        return organization;
    }

    asOwner(request: FastifyRequest, code: string) {
        const { user_id } = this.user(request);
        const organization = this.organization(code);

        // An administrator who does not own the organization is refused here.
        if (organization.owner !== user_id) {
            throw new Refusal(Status.NOT_ALLOWED, 'Only the owner of the organization may do this.');
        }

        return organization;
    }
}
