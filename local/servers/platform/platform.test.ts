/*
 * Drives the platform's HTTP interface as people of the seeded organization, and checks both what
 * they may do and what comes back. Tests build their own servers and send their steps in order,
 * since later expectations rest on earlier requests. Expected numbers, such as 15 open requests or
 * 5000 employees, come from the seed, so a change there has to be carried over here. Refusals are
 * gathered in one table with a row for each case.
 */
import { expect, test } from 'vitest';

import { buildServers } from '../main';
import { client } from '../testClient';

const ORG = '/organizations/org-quorvane';

/**
 * The name becomes part of the token, so as('ben') sends 'Bearer token-ben'. By the expectations
 * below, Anna is the owner, Ben an administrator, Chen a plain member and Jun an outsider who has
 * asked to join.
 */
function start() {
    const { app } = buildServers({ dist: '.' });
    const as = (name: string) => client(app, '/api', { authorization: `Bearer token-${name}` });

    return { app, anna: as('anna'), ben: as('ben'), chen: as('chen'), jun: as('jun') };
}

test('the owner runs an organization: names, requests, departments, members, administrators', async () => {
    const { anna, ben, chen, jun } = start();

    await anna('POST', `/admin${ORG}/profile`, { name: '甲 & 乙', en_name: "Anna's <b>" });
    const { result: detail } = await chen('GET', `${ORG}?counting=true`);

    // Names are kept escaped and come back that way, whoever reads them.
    expect(detail).toMatchObject({ name: '甲 &amp; 乙', en_name: 'Anna&#39;s &lt;b&gt;', owner: 'u-anna' });

    const page = async (status: string, skip = 0) =>
        (await ben('GET', `/admin${ORG}/applications?status=${status}&skip=${skip}&limit=10`)).result.records;
    const pending = await page('APPLYING');
    const last = await page('APPLYING', 10);

    // 15 requests are open, so a page of ten leaves five for the next.
    expect([pending.length, last.length]).toEqual([10, 5]);
    const ids = pending.slice(0, 3).map(({ id }: { id: string }) => id);

    expect((await ben('POST', `/admin${ORG}/applications`, { applications: ids, ops: 'APPROVE' })).status).toBe(0);
    // Three of the 15 are decided now, which leaves 12, and skipping ten of them leaves two.
    expect((await page('APPLYING', 10)).length).toBe(2);
    // Fresh decisions are expected at the top, since the seeded ones lie days back. Both sides are
    // sorted because the order among the three does not matter.
    expect(
        (await page('APPROVED,REJECTED,IGNORED'))
            .slice(0, 3)
            .map(({ id }: { id: string }) => id)
            .sort()
    ).toEqual(ids.sort());
    // Jun was the last who asked, and is a member now.
    expect((await jun('GET', '/users/u-jun/organizations')).result.organizations).toHaveLength(1);
    expect((await chen('GET', `${ORG}?counting=true`)).result.all_employee_count).toBe(detail.all_employee_count + 3);

    const view = async (query = '') =>
        (await chen('GET', `${ORG}/view?org_skip=0&org_limit=100&employee_skip=0&employee_limit=100${query}`))
            .result[0];
    const top = await view();
    const added = await ben('POST', `${ORG}/nodes`, {
        parent_path: top.path,
        parent_id: top.id,
        name: '法务 & 合规',
        sort_order: 1,
        type: 'OU'
    });

    expect((await view()).children.map(({ name }: { name: string }) => name)).toContain('法务 &amp; 合规');
    // Only the department's id is given; the expectation on org_path below shows that the server
    // adds the path itself.
    const position = { org_id: added.result.id, job_title: '律师', primary: true };
    const member = await ben('POST', `${ORG}/employees`, { username: '13911', name: '周 & 周', positions: [position] });

    // Only the mobile is sent, and the name and the positions have to survive the change.
    await ben('POST', `${ORG}/employees/${member.result.user_id}`, { mobile: '13912' });
    expect((await view(`&org_id=${added.result.id}`)).employees).toMatchObject([
        { name: '周 &amp; 周', mobile: '13912', positions: [{ org_path: added.result.path, job_title: '律师' }] }
    ]);
    // The query holds a bare '&' while the kept name has '&amp;', so the search has to bring both
    // to the same form.
    expect(
        (await chen('POST', '/organizations/employees', { query: '周 &', org_codes: ['org-quorvane'] })).result
    ).toHaveLength(1);

    expect((await anna('POST', `${ORG}/admins`, { adminIds: ['u-chen'] })).status).toBe(0);
    expect((await anna('GET', `${ORG}/admins`)).result.map(({ type }: { type: string }) => type)).toEqual([
        'OWNER',
        'SUPER_ADMIN',
        'SUPER_ADMIN'
    ]);
    expect((await anna('DELETE', `${ORG}/admins/u-chen`)).status).toBe(0);
    // Chen is a plain member again after the removal, so the settings must refuse the change.
    expect((await chen('POST', `/admin${ORG}/settings`, { type: 'SYSTEM', theme: 'shakin' })).status).toBe(403);
});

test('large departments come in pages', async () => {
    const { anna } = start();
    const { children } = (await anna('GET', `${ORG}/view?org_limit=100`)).result[0];
    // Finds a department by a part of its name, because the server makes the ids, and returns one
    // page of what lies below it.
    const level = async (name: string, query: string) => {
        const { id } = children.find((child: { name: string }) => child.name.includes(name));

        return (await anna('GET', `${ORG}/view?org_id=${id}&${query}`)).result[0];
    };

    expect((await level('门店', 'org_limit=100')).children).toHaveLength(100);
    // There are exactly 100 shops, so skipping 100 gives an empty page and not a refusal.
    expect((await level('门店', 'org_skip=100&org_limit=100')).children).toHaveLength(0);
    expect((await level('客户服务', 'employee_skip=4950&employee_limit=100')).employees).toHaveLength(50);
    // Employees come only when employee_limit asks for some; above, 4950 of 5000 were skipped and
    // 50 remained.
    expect((await level('客户服务', 'org_limit=100')).employees).toHaveLength(0);
});

test('a solution becomes an app for those whom the administrator chooses', async () => {
    const { anna, chen } = start();
    const apps = async (call: typeof anna, userId: string, query = '') =>
        (await call('GET', `/users/${userId}/apps?org_id=org-quorvane&limit=20${query}`)).result.access_list;

    expect(await apps(chen, 'u-chen', '&skip=40')).toHaveLength(5);
    expect((await apps(chen, 'u-chen', '&kw=checkups')).map((app: any) => app.app_name)).toEqual(['体检']);

    // Looks the app up afresh on each call, so that the same question can be put before and after
    // the installation.
    const isInstalled = async () => (await apps(chen, 'u-chen', '&kw=checkups'))[0].bundles[0].linked;

    expect(await isInstalled()).toBe(false);
    await chen('POST', '/users/u-chen/apps', { org_id: 'org-quorvane', bundle_ids: ['com.quorvane.check-ups'] });
    expect(await isInstalled()).toBe(true);

    const [category] = (await anna('GET', '/categories?org_id=org-quorvane')).result.records;
    const acquired = {
        vendor_id: 'vendor-1',
        suite_id: 'suite-1',
        apps: [{ catalog_id: category.id, agent_id: 'agent-1' }]
    };

    expect((await anna('POST', `${ORG}/suite-apps`, acquired)).status).toBe(0);
    // Acquiring the same thing again is refused. The first request must have succeeded, because
    // the steps below work on agent-1.
    expect((await anna('POST', `${ORG}/suite-apps`, acquired)).status).toBe(400);
    expect((await chen('POST', `${ORG}/apps/agent-1/pin`)).status).toBe(403);
    expect((await anna('GET', `${ORG}/isv-apps`)).result.records[0]).toMatchObject({ can_install: false });

    const [{ positions }] = (
        await anna('POST', '/organizations/employees', { query: '陈小明', org_codes: ['org-quorvane'] })
    ).result;

    // A scope for one person is a department's path with the user id put right behind it. This one
    // names Chen alone, so Anna finds nothing at the end although she acquired the app.
    await anna('POST', `${ORG}/apps/agent-1/scopes`, { scopes: [`${positions[0].org_path}u-chen`] });
    await anna('POST', `${ORG}/apps/agent-1/pin`);
    expect((await apps(chen, 'u-chen'))[0]).toMatchObject({ app_id: 'agent-1', category_name: category.name });
    expect(await apps(anna, 'u-anna', '&kw=连锁零售')).toHaveLength(0);
});

test('an invitation is a link, or a picture of it', async () => {
    const { app, anna } = start();
    // Decoded, the inviter is 'Anna & Co' and the props are 'lang=en,app_name=Quorvane, work', so
    // a value may itself contain the comma that parts the pairs.
    const query = 'inviter=Anna%20%26%20Co&props=lang%3den,app_name%3dQuorvane%2C%20work';

    expect((await anna('GET', `${ORG}/share?format=url&${query}`)).result.content).toMatch(
        /^http:\/\/[^/]+\/www\/share\/#\/ORG\?id=[\w-]+&amp;from=client-anna$/
    );
    const picture = await app.inject(`/api${ORG}/share?access_token=token-anna&format=&${query}`);

    expect(picture.headers['content-type']).toBe('image/png');
    // A PNG begins with one byte outside ASCII and then these three letters, so bytes 1 to 3 are
    // read.
    expect(picture.rawPayload.toString('latin1', 1, 4)).toBe('PNG');
});

test('people become friends by asking and agreeing', async () => {
    const { anna, jun } = start();
    // Asks under the account number, while the calls below name Anna by her user id; both have to
    // reach the same person.
    const friends = async () => (await anna('GET', '/users/13800000001/relationships')).result.length;
    const before = await friends();

    // With query=user the call only asks. Jun and Anna ask each other, so one approval has two
    // open requests to settle.
    await jun('POST', '/users/u-jun/relationships?query=user', { recipient: { user_id: 'u-anna' }, intro: '你好' });
    await anna('POST', '/users/u-anna/relationships?query=user', { recipient: { user_id: 'u-jun' }, intro: 'Hi' });
    const { approves } = (await anna('GET', '/users/13800000001/applications')).result;

    expect(approves[0]).toMatchObject({ intro: '你好', addresser: { user_id: 'u-jun' } });
    await anna('POST', '/users/u-anna/relationships', { recipient: approves[0].addresser, ops: 'approve' });
    expect(await friends()).toBe(before + 1);
    // Her own request has become needless.
    expect((await jun('GET', '/users/u-jun/applications')).result.approves).toEqual([]);
});

const position = { org_id: 'd-org-quorvane-1', job_title: 'x', primary: true };

// A row holds the caller, the method, the path, the body and the expected status. Some statuses
// look like HTTP codes, such as 403, and others are the platform's own, such as 202001. Servers
// are built anew for each row.
test.each([
    ['nobody', 'GET', ORG, undefined, 10011],
    ['anna', 'GET', '/organizations/none', undefined, 202002],
    ['jun', 'GET', `${ORG}/view`, undefined, 403],
    ['chen', 'GET', `/admin${ORG}/applications?status=APPLYING`, undefined, 403],
    ['ben', 'POST', `/admin${ORG}/profile`, { name: 'Mine' }, 403],
    ['anna', 'POST', `/admin${ORG}/profile`, { name: ' ' }, 400],
    ['ben', 'DELETE', `/admin${ORG}`, undefined, 403],
    ['ben', 'DELETE', `${ORG}/admins/u-ben`, undefined, 403],
    ['anna', 'DELETE', `${ORG}/admins/u-anna`, undefined, 400],
    ['anna', 'DELETE', `${ORG}/admins/u-chen`, undefined, 404],
    ['anna', 'POST', `${ORG}/admins`, { adminIds: ['u-jun'] }, 400],
    // That would put the new member in the owner's place.
    ['ben', 'POST', `${ORG}/employees`, { username: 'anna', name: 'Ben', positions: [position] }, 400],
    ['anna', 'POST', `/admin${ORG}/settings`, { type: 'SYSTEM', theme: 'pink' }, 400],
    ['anna', 'POST', `/admin${ORG}/applications`, { applications: [], ops: 'APPROVE' }, 400],
    ['anna', 'POST', `${ORG}/nodes`, { parent_id: 'none' }, 404],
    ['anna', 'POST', `${ORG}/employees`, { username: 'x', name: 'x', positions: [] }, 400],
    ['anna', 'POST', `${ORG}/employees`, { username: '13800000002', name: 'x', positions: [position] }, 400],
    ['anna', 'POST', '/admin/organizations', { name: '阔文研究与设计' }, 202001],
    ['chen', 'GET', '/users/u-anna/relationships', undefined, 403],
    ['anna', 'GET', '/domains/none/settings', undefined, 404]
] as const)('%s is refused: %s %s %o -> %i', async (name, method, path, body, status) => {
    const call = client(start().app, '/api', { 'x-qv-token': `token-${name}` });

    // Only a status and a message that is not empty may come back; a result beside them would fail
    // the comparison.
    expect(await call(method, path, body)).toEqual({ status, message: expect.stringMatching(/./) });
});

test('whoever has an account becomes a member with it, and only once', async () => {
    const { anna, jun } = start();
    const [request] = (await anna('GET', `/admin${ORG}/applications?status=APPLYING`)).result.records;

    await anna('POST', `${ORG}/employees`, { username: '13800000010', name: '李俊', positions: [position] });
    expect((await jun('GET', '/users/u-jun/organizations')).result.organizations).toHaveLength(1);
    // Jun is a member by now while the request is still open, so approving it must not enter the
    // same person twice.
    await anna('POST', `/admin${ORG}/applications`, { applications: [request.id], ops: 'APPROVE' });
    const [{ employees }] = (await anna('GET', `${ORG}/view?employee_limit=100`)).result;

    expect(employees.filter(({ user_id }: { user_id: string }) => user_id === 'u-jun')).toHaveLength(1);
});

test('requests that were decided already stay as they are', async () => {
    const { anna } = start();
    const { records } = (await anna('GET', `/admin${ORG}/applications?status=APPLYING,REJECTED&limit=99`)).result;
    const applications = [records[0].id, records.at(-1).id];

    expect((await anna('POST', `/admin${ORG}/applications`, { applications, ops: 'REJECT' })).status).toBe(202003);
    // One decided request refuses the whole batch: the open one sent with it is not rejected, and
    // all 15 still wait.
    expect((await anna('GET', `/admin${ORG}/applications?status=APPLYING`)).result.total_count).toBe(15);
});
