import type { CurrentUserInfo, HostUser, PickedContact } from '../../../www/foundation/bridge/services';
import { people } from '../../servers/people';
import type { PhoneServices } from '../bridge';
import { ask, toast } from '../layers';
import { type Account, departmentsOf, employee, everybody, plain } from '../platform';
import { phone } from '../state';
import { t } from '../texts';
import { pickPeople } from '../ui/PeoplePicker';
import { Avatar, askDialog, Screen } from '../ui/parts';
import { openView } from '../views';
import { currentCode, currentOrganization } from './organization';

const colleagues = async () => (await everybody()).filter(({ organizations }) => organizations.includes(currentCode()));
const withoutMe = (list: Account[], hideMe: unknown) =>
    hideMe === true || hideMe === 'true' ? list.filter(person => person.user_id !== phone.person.user_id) : list;

/** Pages hand over whole records, or just ids. */
const idsOf = (chosen: unknown[] = []) =>
    chosen.flatMap(entry => {
        const record = entry as { user_id?: unknown; id?: unknown } | string | null;
        const id = typeof record === 'string' ? record : (record?.user_id ?? record?.id);

        return typeof id === 'string' ? [id] : [];
    });

const currentUser = (): CurrentUserInfo => {
    const { user_id, username, name, avatar } = phone.person;

    return { user_id, username, name, avatar, nickname: name };
};

const asContact = ({ user_id, name, username, avatar, phone: mobile }: Account): PickedContact => ({
    id: user_id,
    user_id,
    name,
    username,
    avatar,
    mobile
});

const asHostUser = ({ domain_id, user_id, username, name, phone: number, avatar }: Account): HostUser => ({
    domain_id,
    user_id,
    username,
    name,
    phone: number,
    avatar,
    status: 'ACTIVE'
});

const find = async (...keys: unknown[]) =>
    (await everybody()).find(({ user_id, username }) => keys.includes(user_id) || keys.includes(username));

/** The call is answered at once: the page goes on below the host's own screen. */
function showPerson(title: string, person: Account | undefined, otherwise = '') {
    const name = person?.name ?? otherwise;

    void ask<void>((done, cancel) => (
        <Screen title={title} onClose={cancel}>
            <div class='profile'>
                <Avatar name={name} size={88} />
                <h2>{name}</h2>
                <p>{person?.job_title}</p>
                <p>{person?.phone}</p>
                {person && person.user_id !== phone.person.user_id && (
                    <button
                        type='button'
                        class='plain'
                        onClick={() => {
                            done();
                            openView(`/complain/#/complain?user_id=${person.user_id}&avatar=${person.avatar}`);
                        }}
                    >
                        {t('report')}
                    </button>
                )}
            </div>
        </Screen>
    )).catch(() => undefined);
}

const parameters = new URLSearchParams(location.search);

/**
 * By the last word's first letter, as a phone sorts its contacts; who is alone under a letter comes without a list. The
 * phone's address can ask for more of them, with "contacts=5000".
 */
export function contactBook() {
    const book: Record<string, { name: string; tel: string } | { name: string; tel: string }[]> = {};
    const outsiders = [
        { name: 'Mama', tel: '13911112222' },
        { name: 'Zoë Bakker', tel: '+31 6 1234 5678' },
        { name: '外卖', tel: '95017' }
    ];
    const many = Array.from({ length: Number(parameters.get('contacts')) }, (_, index) => ({
        name: `${String.fromCharCode(65 + (index % 26))}${index} ${'陈王李张'[index % 4]}`,
        tel: `139 ${String(index).padStart(8, '0')}`
    }));
    const entries = [...people.map(({ name, phone: tel }) => ({ name, tel })), ...outsiders, ...many];

    for (const entry of entries.filter(({ tel }) => tel !== phone.person.phone)) {
        const letter = /[a-z]/i.exec(entry.name.normalize('NFD'))?.[0].toUpperCase() ?? '#';
        const group = book[letter];

        book[letter] = group ? [...[group].flat(), entry] : entry;
    }

    return book;
}

export const Quorvane_Contact: PhoneServices['Quorvane_Contact'] = {
    getCurrentUserInfo: currentUser,
    getUserInfo: currentUser,
    async getCurrentEmployeeInfo(_, { orgCode }) {
        const found = await employee(orgCode || (await currentOrganization()).org_code, phone.person.username);

        if (!found) {
            throw new Error('You do not belong to this organization');
        }

        return {
            name: plain(found.name),
            positions: found.positions.map(({ job_title, org_path }) => ({
                job_title: plain(job_title),
                path: org_path
            }))
        };
    },
    async getEmployeesFromCurrentOrg(_, { hideMe, selectedEmpList }) {
        const choice = await pickPeople({
            people: withoutMe(await colleagues(), hideMe),
            selected: idsOf(selectedEmpList)
        });

        return choice.people.map(({ user_id, name, avatar }) => ({ user_id, name, avatar }));
    },
    async getContacts(_, options) {
        const choice = await pickPeople({
            people: withoutMe(await everybody(), options?.hideMe),
            selected: idsOf(options?.selectedContacts)
        });

        return choice.people.map(asContact);
    },
    async selectScopes(_, { selectedEmployees, selectedOrganizations }) {
        const { org_code } = await currentOrganization();
        const choice = await pickPeople({
            title: t('pickScopes'),
            people: await colleagues(),
            selected: [...idsOf(selectedEmployees), ...idsOf(selectedOrganizations)],
            organizations: await departmentsOf(org_code)
        });
        const places = await Promise.all(choice.people.map(person => employee(org_code, person.username)));

        return {
            organizations: choice.organizations,
            employees: choice.people.map((person, index) => ({
                id: person.user_id,
                user_id: person.user_id,
                name: person.name,
                positions: (places[index]?.positions ?? []).map(({ org_path }) => ({ path: org_path }))
            }))
        };
    },
    getMobileContacts: contactBook,
    showUserChatViewByUser: async (_, { userId }) => showPerson(t('messages'), await find(userId), userId),
    fetchUserRemarks: () => ({
        code: 0,
        result: people
            .filter((person, index) => index % 4 === 2 && person !== phone.person)
            .map(({ user_id, name }) => ({ user_id, remark: `${name.split(' ')[0]} (${t('people')})` }))
    }),
    async getContact(_, { hideMe }) {
        const choice = await pickPeople({ people: withoutMe(await everybody(), hideMe), multiple: false });

        return asContact(choice.people[0]);
    },
    async selectContacts(_, { maxCount, selectedUsers, selectedEmployees }) {
        const choice = await pickPeople({
            people: await everybody(),
            limit: maxCount,
            selected: [...idsOf(selectedUsers), ...idsOf(selectedEmployees)]
        });

        return choice.people.map(asContact);
    },
    showUserInfoByUsername: async (_, { username }) =>
        showPerson(String(username), await find(username), String(username)),
    async getUserInfoByUserId(_, { user_id }) {
        const person = await find(user_id);

        if (!person) {
            throw new Error('There is no such user');
        }

        return asHostUser(person);
    },
    async searchInApp() {
        await askDialog({ title: t('search'), input: '', cancel: t('cancel') });
    },
    showAppChatView: (_, { app_id }) => toast(`${t('messages')} ${app_id ?? ''}`),
    openDiscussionById: (_, options) => toast(`${t('messages')} ${Object.values(options)[0] ?? ''}`),
    async createDiscussionChat() {
        const choice = await pickPeople({ people: withoutMe(await everybody(), true) });

        toast(`${t('chatWith')} ${choice.people.map(person => person.name).join(', ')}`);
    },
    async selectDiscussionMembers(_, { members_selected }) {
        const choice = await pickPeople({ people: await everybody(), selected: idsOf(members_selected) });

        return choice.people.map(asContact);
    },
    jumpInUserPage: async (_, { user_id, username, mobile }) =>
        showPerson(t('people'), await find(user_id, username), username || mobile),
    isFriendOperationEnabled: () => ({ enabled: true })
};
