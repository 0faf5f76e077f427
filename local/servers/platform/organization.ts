/*
 * Holds one organization: its tree of departments, its members and the applications to join. Input
 * from pages arrives as unknown values, is checked and escaped here, and only then stored. A
 * member is one object that sits both in the employees map and in the list of each department
 * where he has a position, so additions go through enter and removals through removeEmployee to
 * keep the two in step. An approved application becomes a member by way of decide, join and enter.
 */
import { escapeString } from '../../../www/foundation/http/escape';
import type { EmployeePosition, OrgEmployee } from '../../../www/organization/records';
import { Refusal, records } from '../answer';
import { LIMITS } from './limits';
import { Status } from './status';

export interface Names {
    name: string;
    en_name?: string;
    tw_name?: string;
}

export type Position = Omit<EmployeePosition, 'id'>;
/** One to three positions, of which one is primary. */
export type Employee = OrgEmployee;

export interface Department extends Names {
    id: string;
    org_code: string;
    parent_id: string;
    /** The ids from the organization down to this department, each followed by "/". */
    path: string;
    /** A department or a company. */
    type: 'OU' | 'O';
    sort_order: number;
    children: Department[];
    employees: Employee[];
}

export interface Application {
    id: string;
    org_code: string;
    status: 'APPLYING' | 'APPROVED' | 'REJECTED' | 'IGNORED';
    addresser: { user_id: string; name: string; phone: string; avatar: string };
    intro: string;
    create_time: number;
    /**
     * 0 while the application waits, afterwards the time of the decision in milliseconds.
     */
    decided: number;
}

/**
 * Array sorting is stable, so departments with equal numbers stay in the order in which they were
 * added.
 */
const bySortOrder = (one: { sort_order: number }, other: { sort_order: number }) => one.sort_order - other.sort_order;

/** Members of the same sort number keep the order in which they came, also when one is changed. */
const byPlace = (one: Employee, other: Employee) =>
    bySortOrder(one, other) || one.id.localeCompare(other.id, 'en', { numeric: true });

/**
 * Throws a refusal unless the condition holds, so the lines after a call can rely on it. Methods
 * call it before they change anything.
 */
const required = (fine: boolean, message: string) => {
    if (!fine) {
        throw new Refusal(Status.BAD_REQUEST, message);
    }
};

/**
 * Refuses 0, fractions, infinity and the NaN that Number gives for a missing or unreadable value.
 */
const isSortOrder = (value: number) => Number.isSafeInteger(value) && value > 0;

/**
 * The same field names with unchecked values, for input that has yet to be examined.
 */
type Wanted<T> = { [K in keyof T]?: unknown };

export class Organization {
    readonly departments = new Map<string, Department>();
    /**
     * By user_id, not by the record's own id.
     */
    readonly employees = new Map<string, Employee>();
    readonly administrators: string[] = [];
    readonly root: Department;

    logo = '';
    theme = 'skyblue';
    /** Whether people who ask to join become members at once. */
    joinPolicy: 'direct' | 'approve' = 'approve';
    /**
     * Decided applications stay in the list, so decide can tell a processed one from an unknown
     * one.
     */
    applications: Application[] = [];

    private lastId = 0;

    constructor(
        readonly org_code: string,
        readonly domain_id: string,
        public owner: string,
        public names: Names
    ) {
        // The empty parent_id finds no department, which makes this the root with the path "/" +
        // org_code + "/". It takes the first number of nextId.
        this.root = this.place({ parent_id: '', type: 'O', sort_order: 1, name: names.name });
    }

    detail(counting: boolean) {
        const { org_code, domain_id, owner, logo, root, names, employees } = this;

        return {
            id: root.id,
            path: root.path,
            org_code,
            ...names,
            logo,
            owner,
            domain_id,
            ...(counting && { all_employee_count: employees.size })
        };
    }

    rename(names: Names) {
        required(names.name !== '', 'The organization needs a name.');
        this.names = names;
        // detail reads `names`, while join takes the name for a position from the root, so both
        // have to change together.
        Object.assign(this.root, names);
    }

    department(id: string) {
        const department = this.departments.get(id);

        if (!department) {
            throw new Refusal(Status.NOT_FOUND, 'The department no longer exists.');
        }

        return department;
    }

    addDepartment({ parent_id, parent_path, name, sort_order, type }: Wanted<Department> & { parent_path?: unknown }) {
        const { least, most } = LIMITS.departmentName;
        const parent = this.department(String(parent_id));
        const order = Number(sort_order);
        const escaped = typeof name === 'string' ? escapeString(name.trim()) : '';

        // The page sends the path it knew for the parent. A different one means that its view of
        // the tree is out of date, and nothing is added.
        required(parent.path === parent_path, 'The superior department was moved.');
        // The minimum counts the trimmed name, the maximum the name as sent. Both count before
        // escaping, so a character that grows when escaped still counts once.
        required(
            typeof name === 'string' && name.trim().length >= least && name.length <= most,
            `The name needs ${least} to ${most} characters.`
        );
        required(isSortOrder(order), 'The sort number is a whole number greater than 0.');
        required(type === 'O' || type === 'OU', 'The category is "O" or "OU".');
        // Names are stored escaped, so the escaped form is compared. Only departments directly
        // under the same parent must differ.
        required(
            parent.children.every(child => child.name !== escaped),
            'There is a department of this name already.'
        );

        return this.place({
            parent_id: parent.id,
            name: escaped,
            sort_order: order,
            type: type as Department['type']
        });
    }

    /** Adds a member, or changes the one with this user id. */
    saveEmployee(wanted: Wanted<Employee>, userId?: string) {
        const known = userId === undefined ? undefined : this.employees.get(userId);
        const username = String(wanted.username ?? known?.username ?? '').trim();
        // A stored name is taken as it is and only a newly sent one is escaped, so a change to
        // other fields does not escape it twice.
        const name = wanted.name === undefined ? (known?.name ?? '') : escapeString(String(wanted.name).trim());
        const sort_order = Number(wanted.sort_order ?? known?.sort_order ?? 999);
        // A member's user_id never changes here. A new one without an id gets it from the account:
        // "kim" becomes "u-kim".
        const user_id = known?.user_id ?? String(wanted.user_id ?? `u-${username}`);

        if (userId !== undefined && !known) {
            throw new Refusal(Status.NOT_FOUND, 'This person is no member any more.');
        }
        required(username !== '' && name !== '', 'Account and name are needed.');
        required(isSortOrder(sort_order), 'The sort number is a whole number greater than 0.');
        // The record being changed is left out, or a member could not keep his own account.
        required(
            ![...this.employees.values()].some(
                other => other !== known && (other.username === username || other.user_id === user_id)
            ),
            'This account belongs to a member already.'
        );
        // The new record is complete before the old one is removed. If a position is refused, the
        // member stays as he was.
        const employee: Employee = {
            id: known?.id ?? this.nextId('e'),
            org_code: this.org_code,
            user_id,
            username,
            name,
            avatar: String(wanted.avatar ?? known?.avatar ?? ''),
            mobile: String(wanted.mobile ?? known?.mobile ?? ''),
            email: String(wanted.email ?? known?.email ?? ''),
            sort_order,
            positions: wanted.positions === undefined && known ? known.positions : this.positions(wanted.positions)
        };

        // Departments and sort number may differ, so the member is taken out and entered anew. The
        // kept id brings him back to his old place among members of equal number.
        if (known) {
            this.removeEmployee(known.user_id);
        }

        return this.enter(employee);
    }

    /** Puts an employee, whose record is known to be right, into the departments of its positions. */
    enter(employee: Employee) {
        this.employees.set(employee.user_id, employee);
        // The Set enters a member once even if two of his positions are in the same department.
        for (const id of new Set(employee.positions.map(position => position.org_id))) {
            const { employees } = this.department(id);
            // Finds the last member who belongs before the new one. With sort numbers 1, 5 and
            // 999, a newer member with 5 goes in at index 2; when nobody comes before, the result
            // is -1 and he goes to the front.
            const after = employees.findLastIndex(other => byPlace(other, employee) < 0);

            employees.splice(after + 1, 0, employee);
        }

        return employee;
    }

    removeEmployee(userId: string) {
        const employee = this.employees.get(userId);

        for (const { org_id } of employee?.positions ?? []) {
            const { employees } = this.department(org_id);

            // With two positions in one department, the second round no longer finds him. Without
            // this check indexOf would give -1, and splice would remove the last member of the
            // list instead.
            if (employees.includes(employee!)) {
                employees.splice(employees.indexOf(employee!), 1);
            }
        }
        this.employees.delete(userId);
    }

    search(query: string) {
        // Names are stored escaped, so the query is escaped too before comparing. A blank query
        // finds nobody, not everybody.
        const wanted = escapeString(query.trim()).toLowerCase();

        return wanted === ''
            ? []
            : [...this.employees.values()].filter(({ name, username, mobile }) =>
                  [name.toLowerCase(), username, mobile].some(value => value.includes(wanted))
              );
    }

    apply(addresser: Application['addresser'], intro: string) {
        if (this.employees.has(addresser.user_id)) {
            throw new Refusal(Status.BAD_REQUEST, 'You are a member already.');
        }
        // Someone who applies again while waiting keeps the id of the application, but its text
        // and time are renewed and it moves to the front.
        const waiting = this.applications.find(
            ({ status, addresser: { user_id } }) => status === 'APPLYING' && user_id === addresser.user_id
        );
        const application: Application = {
            id: waiting?.id ?? this.nextId('a'),
            org_code: this.org_code,
            status: 'APPLYING',
            addresser: { ...addresser, name: escapeString(addresser.name) },
            intro: escapeString(intro),
            create_time: Date.now(),
            decided: 0
        };

        this.applications = [application, ...this.applications.filter(other => other !== waiting)];
        // decide changes the status of this same object, so the result below is already true under
        // "direct". The application must be in the list first, because decide looks it up there.
        if (this.joinPolicy === 'direct') {
            this.decide([application.id], true);
        }

        return { approved: application.status === 'APPROVED' };
    }

    /** Decides all of them or, when one is decided already, none. */
    decide(ids: string[], approve: boolean) {
        const chosen = ids.map(id => this.applications.find(application => application.id === id));

        required(chosen.length > 0 && !chosen.includes(undefined), 'There is no such application.');
        if (chosen.some(application => application!.status !== 'APPLYING')) {
            throw new Refusal(Status.APPROVALED, 'The application has been processed.');
        }
        // Runs only after every id has passed the checks. An id given twice does no harm, as join
        // returns the existing member the second time.
        for (const application of chosen as Application[]) {
            application.status = approve ? 'APPROVED' : 'REJECTED';
            application.decided = Date.now();
            if (approve) {
                this.join(application.addresser);
            }
        }
    }

    /** Applications of these statuses, newest first. */
    applicationsOf(statuses: string[]) {
        // Filtering makes a new array, so sorting leaves the stored order alone. A decided
        // application counts by its decision: created at 100 and decided at 300, it comes before
        // one created at 200 and still waiting.
        return this.applications
            .filter(({ status }) => statuses.includes(status))
            .sort((one, other) => (other.decided || other.create_time) - (one.decided || one.create_time));
    }

    /** A new member without a place of his own belongs to the organization itself. */
    join({ user_id, name, phone, avatar }: Application['addresser'], job_title = '') {
        const { root, org_code } = this;
        const known = this.employees.get(user_id);

        // An existing member is returned unchanged, even if the name or job title differs.
        if (known) {
            return known;
        }

        // The name is stored as given, so callers must have escaped it, as apply does.
        return this.enter({
            id: this.nextId('e'),
            org_code,
            user_id,
            username: phone,
            name,
            avatar,
            mobile: phone,
            email: '',
            sort_order: 999,
            positions: [{ org_id: root.id, org_name: root.name, org_path: root.path, job_title, primary: true }]
        });
    }

    /**
     * Departments, employees and applications share one counter, so later ids have higher numbers.
     * byPlace depends on this and compares them as numbers, which puts 9 before 10.
     */
    nextId(kind: string) {
        return `${kind}-${this.org_code}-${++this.lastId}`;
    }

    /**
     * Checks nothing itself; addDepartment has done so before. In organization X, a department
     * d-X-2 under the root gets the path "/X/d-X-2/". The closing "/" keeps the path of d-X-2 from
     * being the beginning of that of d-X-20.
     */
    private place(fields: Omit<Department, 'id' | 'org_code' | 'path' | 'children' | 'employees'>) {
        const id = this.nextId('d');
        const parent = this.departments.get(fields.parent_id);
        const department: Department = {
            id,
            org_code: this.org_code,
            path: parent ? `${parent.path}${id}/` : `/${this.org_code}/`,
            ...fields,
            children: [],
            employees: []
        };

        this.departments.set(id, department);
        parent?.children.push(department);
        parent?.children.sort(bySortOrder);

        return department;
    }

    private positions(wanted: unknown): Position[] {
        const list: Wanted<Position>[] = records(wanted);

        required(list.length > 0, 'Position information cannot be empty.');
        required(list.filter(({ primary }) => primary === true).length === 1, 'One position is the primary one.');

        // Name and path come from the department itself, so the page decides only which one is
        // meant. An unknown org_id is refused by department.
        return list.map(({ org_id, job_title, primary }) => {
            const { id, name, path } = this.department(String(org_id));

            required(typeof job_title === 'string' && job_title.trim() !== '', 'The job title cannot be empty.');

            return {
                org_id: id,
                org_name: name,
                org_path: path,
                job_title: escapeString(String(job_title).trim()),
                primary: primary === true
            };
        });
    }
}
