/*
 * Builds the organizations that the platform starts with: a large one with nested departments,
 * thousands of employees and a list of requests, and a dozen small ones to be found and joined.
 * Departments come first, because employees carry the id, name and path of theirs. User ids are
 * made from running numbers, so the number ranges of the groups must not overlap. Requests come
 * last, and those already approved turn into members.
 */
import { escapeString } from '../../../www/foundation/http/escape';
import { DOMAIN, ORGANIZATION, type Person } from '../people';
import { type Application, type Department, Organization } from './organization';

const SURNAMES = [...'王李张刘陈杨赵黄周吴徐孙胡朱高林何郭马罗'];
/**
 * 20 surnames and 26 given names make 520 pairs. The surname changes fastest: number 21 takes the
 * second of both lists and gives 李芳, and 520 starts again at 王伟.
 */
const GIVEN = '伟 芳 娜 秀英 敏 静 丽 强 磊 军 洋 勇 艳 杰 娟 涛 明 超 霞 平 桂英 建华 志强 晓东 雨桐 子轩'.split(' ');
const HOUR = 3600_000;

/** A different name for each number below 520. */
const chineseName = (number: number) =>
    SURNAMES[number % SURNAMES.length] + GIVEN[Math.floor(number / SURNAMES.length) % GIVEN.length];

/**
 * Pads to eight digits, so 100 becomes 13900000100.
 */
const mobile = (number: number) => `139${String(number).padStart(8, '0')}`;

/**
 * Returns the new department, so that it can serve as the parent of the next. A name that ends in
 * 公司, such as 上海分公司, gets type 'O', and the others 'OU'.
 */
function addDepartment(organization: Organization, parent: Department, name: string, sort_order = 10) {
    return organization.addDepartment({
        parent_id: parent.id,
        parent_path: parent.path,
        name,
        sort_order,
        type: /公司$/.test(name) ? 'O' : 'OU'
    });
}

function fill(organization: Organization, department: Department, size: number, from: number) {
    // The end is not included: size 12 from 100 gives the numbers 100 to 111.
    for (let number = from; number < from + size; number++) {
        organization.enter({
            id: organization.nextId('e'),
            org_code: organization.org_code,
            user_id: `u-${mobile(number)}`,
            username: mobile(number),
            name: chineseName(number),
            avatar: '',
            mobile: mobile(number),
            email: `m${number}@quorvane.example`,
            sort_order: 100,
            positions: [
                {
                    org_id: department.id,
                    org_name: department.name,
                    org_path: department.path,
                    job_title: '职员',
                    primary: true
                }
            ]
        });
    }
}

function addPeople(organization: Organization, people: Person[], places: Department[]) {
    for (const [index, { user_id, username, name, avatar, phone, job_title, role }] of people.entries()) {
        // Places are dealt out in turn by position in the list, and people without a role use up
        // their turn as well. With four places the fifth person gets the first one again.
        const { id, name: org_name, path } = places[index % places.length];

        // Whoever has no role stays outside and appears among the requests instead.
        if (role) {
            organization.enter({
                id: organization.nextId('e'),
                org_code: organization.org_code,
                user_id,
                username,
                name: escapeString(name),
                avatar,
                mobile: phone,
                email: `${user_id.slice(2)}@quorvane.example`,
                sort_order: index + 1,
                positions: [{ org_id: id, org_name, org_path: path, job_title, primary: true }]
            });
        }
        // The owner is not put on this list; the organization knows him by its owner field.
        if (role === 'administrator') {
            organization.administrators.push(user_id);
        }
    }
}

/** 15 people wait for an answer, 24 have got one. */
function addApplications(organization: Organization, people: Person[]) {
    const outsiders = people.filter(({ role }) => !role);
    const decided = ['APPROVED', 'REJECTED', 'APPROVED', 'IGNORED'] as const;

    // The first 15 are open. The other 24 go through the four decisions six times, which makes 12
    // approved, 6 rejected and 6 ignored.
    organization.applications = Array.from({ length: 39 }, (_, index): Application => {
        const phone = mobile(90000 + index);
        // The highest number is 200 + 38 * 7 = 466, still below 520, so no two strangers share a
        // name.
        const stranger = chineseName(200 + index * 7);
        const { user_id, name, avatar } = outsiders[index] ?? {
            user_id: `u-${phone}`,
            name: stranger,
            avatar: index % 3 ? `avatar-${stranger}` : ''
        };
        // Steps of five hours into the past put the newest first: the first request is 5 hours old
        // and the last one 195.
        const create_time = Date.now() - (index + 1) * 5 * HOUR;

        return {
            id: organization.nextId('a'),
            org_code: organization.org_code,
            status: index < 15 ? 'APPLYING' : decided[index % decided.length],
            addresser: { user_id, name: escapeString(name), phone: outsiders[index]?.phone ?? phone, avatar },
            intro: escapeString(`我是${name}`),
            create_time,
            decided: index < 15 ? 0 : create_time + HOUR
        };
    });
    // An approved request has to show in the membership too, as it would after a real approval.
    for (const { status, addresser } of organization.applications) {
        if (status === 'APPROVED') {
            organization.join(addresser);
        }
    }
}

export function seedOrganization(people: Person[]) {
    // The people must include an owner, or the next statement fails.
    const owner = people.find(({ role }) => role === 'owner')!;
    const organization = new Organization(ORGANIZATION, DOMAIN, owner.user_id, {
        name: escapeString('阔文研究与设计'),
        en_name: escapeString('Quorvane Research & Design'),
        tw_name: escapeString('闊文研究與設計')
    });
    const { root } = organization;
    const office = addDepartment(organization, root, '总经理办公室', 1);
    const research = addDepartment(organization, root, '研发中心 R&D', 2);
    const design = addDepartment(organization, root, '设计部 Design', 3);
    const service = addDepartment(organization, root, '客户服务中心 Customer service', 4);
    const shops = addDepartment(organization, root, '全国门店 Shops', 5);
    const branch = addDepartment(organization, root, '上海分公司', 6);
    let deepest = research;

    for (const name of ['平台组', '通信小组', '媒体传输', '音频处理', '回声消除', '自适应滤波', '测试与评估']) {
        // Each department becomes the parent of the next, so the seven names make a chain seven
        // levels deep below the research department.
        deepest = addDepartment(organization, deepest, name);
        // The count of employees grows with each call, which moves the start along and keeps the
        // numbers of the groups apart.
        fill(organization, deepest, 2, 8000 + organization.employees.size);
    }
    for (let number = 1; number <= 100; number++) {
        addDepartment(organization, shops, `第${number}门店`, number);
    }
    addPeople(organization, people, [office, office, research, design]);
    fill(organization, design, 12, 100);
    fill(organization, branch, 50, 200);
    // Takes the numbers 1000 to 5999, between those of the branch and those of the research teams
    // from 8000. Names repeat among so many, but numbers and user ids do not.
    fill(organization, service, 5000, 1000);
    addApplications(organization, people);

    return organization;
}

const CITIES = '北京 上海 广州 深圳 杭州 成都 武汉 西安 南京 苏州 厦门 青岛'.split(' ');

/** Small organizations to be found and joined. Every other one takes people in at once. */
export const seedBranches = () =>
    CITIES.map((city, index) => {
        // Starts at 95000, beyond the 39 numbers from 90000 that the requests use.
        const phone = mobile(95000 + index);
        const owner = { user_id: `u-${phone}`, name: chineseName(300 + index * 5), phone, avatar: '' };
        const organization = new Organization(`org-travel-${index + 1}`, DOMAIN, owner.user_id, {
            name: `山海旅行社 ${city}分社`,
            en_name: `Shanhai Travel, branch ${index + 1}`
        });

        organization.logo = `avatar-${city}`;
        // Counting starts at 0, so org-travel-1 asks for approval and org-travel-2 takes people in
        // directly.
        organization.joinPolicy = index % 2 ? 'direct' : 'approve';
        // The owner has to be among the employees, because the search by phone number reads his
        // mobile from there.
        organization.join(owner);

        return organization;
    });
