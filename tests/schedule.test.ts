/*
 * Plays the calendar app from the user's side: planning, answering, commenting, finishing tasks,
 * searching, and what happens when the server refuses, an answer is late or lost, or somebody else
 * changes a schedule. A test opens one or more phones and works the view inside through the labels
 * on its buttons. With refuse, hold and lose it prepares the fate of a coming request, so these
 * calls stand before the tap that sends it. The surroundings are started once and shared by all
 * tests. Each test hands an array for complaints to its phones and expects it to be empty at the
 * end.
 */
import type { Locator } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';

import { answer, hold, lose, openApp, pressBack, tapTwice } from './appPhone';
import { type Surroundings, startSurroundings } from './browser';

let surroundings: Surroundings;

beforeAll(async () => {
    surroundings = await startSurroundings();
});
afterAll(() => surroundings?.close());

const CALENDAR = '/www/schedule_fontend/main/index.html?fullscreen=1';

const openPhone = (user: string, complaints: string[], page = CALENDAR) =>
    openApp(surroundings, user, page, complaints);

const title = (view: Locator) => view.locator('h1');
/**
 * Playwright otherwise matches a part of the name: '参与人' would also find '添加参与人', and a click on
 * two matches fails.
 */
const tap = (view: Locator, name: string) => view.getByRole('button', { name, exact: true }).click();

/**
 * The menu is opened with a double tap, and the entry is clicked right after it. The second tap
 * must therefore neither close the menu nor choose something in it.
 */
async function openFromMenu(view: Locator, entry: string) {
    await tapTwice(view.getByRole('button', { name: '菜单', exact: true }));
    await view.getByRole('menuitem', { name: entry }).click();
}

/** The server says no to the next such request. */
const refuse = (path: string, reply?: object) =>
    surroundings.switches.set(`POST /schedule-server/${path}`, { how: 'refuse', times: 1, reply });

test('two people plan a meeting, answer, talk, finish a task, search and remove', async () => {
    const complaints: string[] = [];
    const { phone, view: anna } = await openPhone('anna', complaints);

    // A new meeting. The server refuses it once, and the form stays as it is.
    await openFromMenu(anna, '添加');
    // The tags are there to be shown as text. Taken as markup they would vanish from the page, and
    // the later searches for '拜访<b>客户' would find nothing.
    await anna.getByPlaceholder('主题').fill('拜访<b>客户');
    await anna.getByPlaceholder('备注').fill('带样品');
    await anna.getByRole('button', { name: /^参与人/ }).click();
    await tap(anna, '添加参与人');
    // The people are chosen on a screen of the phone and not in the app's page, hence phone and
    // not anna.
    await phone.getByRole('button', { name: /Ben Okafor/ }).click();
    await phone.getByRole('button', { name: /^Done/ }).click();
    await tapTwice(anna.getByRole('button', { name: '移除参与人' }));
    // The first of the two taps brings up a remove button for each participant. The second must
    // not land on one, so Ben has to be in the list still.
    await anna.getByRole('button', { name: '移除Ben Okafor' }).waitFor();
    await pressBack(phone);
    refuse('schedule/create');
    await tap(anna, '确定');
    await anna.getByRole('alertdialog').getByText('日程保存失败').waitFor();
    await answer(anna, '确定');
    expect(await anna.getByPlaceholder('备注').inputValue()).toBe('带样品');
    // The refusal was good for one request, so the same form goes through now without being filled
    // in again.
    await tap(anna, '确定');
    await anna.locator('.day-list').getByText('拜访<b>客户').waitFor();

    // Ben finds the invitation and accepts it.
    const { view: ben } = await openPhone('ben', complaints);

    await ben.getByRole('button', { name: /您有待确认日程/ }).click();
    await ben.getByRole('button', { name: /拜访<b>客户/ }).click();
    await ben.getByText('是否接受安娜 Anna Lindqvist的邀请').waitFor();
    await tap(ben, '接受');
    await ben.getByText('接受了会议邀请').waitFor();
    await tap(ben, '评论');
    await ben.locator('.comment-bar textarea').fill('几点出发？');
    await tap(ben, '发送');
    await ben.getByText('几点出发？').waitFor();

    // Anna sees both and answers.
    await anna.locator('.day-list').getByText('拜访<b>客户').click();
    await anna.getByText('接受了会议邀请').waitFor();
    expect(await anna.locator('.created').textContent()).toContain('评论(2)');
    await anna.getByRole('button', { name: /几点出发/ }).click();
    await anna.getByPlaceholder('回复Ben Okafor').fill('九点');
    // Below it lies the button that removes the meeting.
    await tapTwice(anna.getByRole('button', { name: '发送' }));
    await anna.getByText('@Ben Okafor: 九点').waitFor();
    await pressBack(phone);

    // Tomorrow's task, which Ben has completed already; the running list below learns of her part.
    await openFromMenu(anna, '日程');
    const task = anna.getByRole('button', { name: /准备发布说明/ }).first();

    // One of three members is done, which makes 33%. With Anna's part it is two of three, and the
    // row must show 67% when she is back in the list.
    expect(await task.textContent()).toContain('33%');
    await task.click();
    await tap(anna, '完成');
    await anna.getByPlaceholder('成果描述').fill('已发布');
    await answer(anna, '确定');
    await anna.getByText('完成了任务，结果：已发布').waitFor();
    // The second tap of a double tap doesn't leave the list as well.
    await tapTwice(anna.getByRole('button', { name: '返回' }));
    await expect.poll(() => task.textContent()).toContain('67%');

    // She finds the meeting and removes it, which Ben learns from his open page.
    await anna.getByPlaceholder('搜索').click();
    // The capital letter checks that the search ignores case, and the brackets that it takes them
    // as plain characters.
    await anna.getByPlaceholder('请输入搜索条件').fill('<B>');
    // One that goes on after midnight has a row for each day.
    await anna
        .getByRole('button', { name: /拜访<b>客户/ })
        .first()
        .click();
    await tap(anna, '删除');
    await answer(anna, '确定');
    await expect.poll(() => title(anna).textContent()).toBe('日程列表');
    // The search is still active behind the removed meeting, and its result must be empty now
    // rather than show the old row.
    await anna.getByText('没有搜索到相应的结果').waitFor();

    // Ben's page still shows the meeting. Only the answer to his comment tells the app that it is
    // gone, and then it has to take him back to the list he came from.
    await tap(ben, '评论');
    await ben.locator('.comment-bar textarea').fill('到了');
    await tap(ben, '发送');
    await ben.getByRole('alertdialog').getByText('日程不存在').waitFor();
    await answer(ben, '确定');
    await expect.poll(() => title(ben).textContent()).toBe('待确认日程');
    expect(complaints).toEqual([]);
});

test('a refusal changes nothing and loses no text; a late answer closes no other screen', async () => {
    const complaints: string[] = [];
    const { phone, view } = await openPhone('anna', complaints);
    // Waits for the message and confirms it, so that no dialog covers what the next step taps.
    const told = async (text: string) => {
        await view.getByRole('alertdialog').getByText(text).waitFor();
        await answer(view, '确定');
    };

    await view.getByRole('button', { name: /您有待确认日程/ }).click();
    await view.getByRole('button', { name: /服务器迁移/ }).click();
    refuse('schedule/member-stand');
    await tap(view, '接受');
    await told('接受任务失败');
    // The button must have survived the refusal. The switch held for one request, so this second
    // try is accepted.
    await tap(view, '接受');
    await view.getByText('接受了任务邀请').first().waitFor();

    // Who doesn't wait for the answer finds his words when he is asked again.
    const refuseResult = await hold(phone, /complete-task/, { error: 'err00106' });

    await tap(view, '完成');
    await view.getByPlaceholder('成果描述').fill('已迁移');
    await answer(view, '确定');
    // Leaves while the answer is still held back. The refusal released next therefore arrives when
    // the user is no longer waiting for it.
    await pressBack(phone);
    refuseResult();
    await told('完成任务失败');
    refuse('schedule/complete-task');
    await tap(view, '完成');
    expect(await view.getByPlaceholder('成果描述').inputValue()).toBe('已迁移');
    await answer(view, '确定');
    await view.getByText('完成任务失败').waitFor();
    // The words are still in place after the refusal, so this confirmation sends them again, and
    // the server takes them because only one request was to be refused.
    await answer(view, '确定');
    await view.getByText('完成了任务，结果：已迁移').waitFor();

    refuse('comment/create');
    await tap(view, '评论');
    await view.locator('.comment-bar textarea').fill('辛苦了');
    await tap(view, '发送');
    await told('发表评论失败');
    // A session that ran out is opened anew without a word.
    refuse('comment/create', { error: 'err00104' });
    // The text has stayed in the bar since the refusal above, so it is sent without being typed
    // again.
    await tap(view, '发送');
    refuse('comment/remove');
    await view.getByRole('button', { name: /辛苦了/ }).click();
    await answer(view, '删除');
    await told('删除评论失败');
    await view.getByText('辛苦了').waitFor();
    // Only the answer is lost, and an equal comment was there before.
    await lose(phone, /comment\/create/);
    await tap(view, '评论');
    await view.locator('.comment-bar textarea').fill('辛苦了');
    await tap(view, '发送');
    // Exactly two: the old comment and the new one. If the app simply sent it again there would be
    // three, and if it took the old comment for the new one it would report a wrong result.
    await expect.poll(() => view.getByText('辛苦了').count()).toBe(2);
    await lose(phone, /comment\/remove/);
    await view
        .getByRole('button', { name: /辛苦了/ })
        .first()
        .click();
    await answer(view, '删除');
    // The removal did happen, only its answer was lost. Repeating it on the equal comment that is
    // left would bring the count to 0.
    await expect.poll(() => view.getByText('辛苦了').count()).toBe(1);
    await pressBack(phone);
    await expect.poll(() => title(view).textContent()).toBe('待确认日程');
    await pressBack(phone);

    // The user gives up waiting, but the server has taken the schedule.
    await openFromMenu(view, '添加');
    await view.getByPlaceholder('主题').fill('慢慢来');
    // Set up before the tap, as the request leaves at once. Calling the returned function lets the
    // server's answer through.
    const take = await hold(phone, /schedule\/create/);

    await tap(view, '确定');
    await view.getByText('加载中').waitFor();
    await pressBack(phone);
    await expect.poll(() => title(view).textContent()).toBe('我的日程');
    take();
    await view.locator('.day-list').getByText('慢慢来').waitFor();
    // The late answer adds the row but must not move the user, who went back to the calendar on
    // his own.
    expect(await title(view).textContent()).toBe('我的日程');

    // It is saved, but the calendar can't be asked for anew.
    await openFromMenu(view, '添加');
    await view.getByPlaceholder('主题').fill('还没看到');
    await lose(phone, /query-unc-count/, false);
    await tap(view, '确定');
    await told('无法连接到网络');
    // The save itself worked, and only the calendar behind it failed to load. Loading again has to
    // be enough to show the new schedule.
    await tap(view, '数据加载失败，点击重试');
    await view.locator('.day-list').getByText('还没看到').waitFor();

    // The server refuses what the user didn't wait for: the form comes back with all that was typed.
    await openFromMenu(view, '添加');
    await view.getByPlaceholder('主题').fill('退回的');
    await view.getByPlaceholder('备注').fill('写了很久');
    const refuseIt = await hold(phone, /schedule\/create/, { error: 'err00106' });

    await tap(view, '确定');
    await view.getByText('加载中').waitFor();
    await pressBack(phone);
    await expect.poll(() => title(view).textContent()).toBe('我的日程');
    refuseIt();
    await told('日程保存失败');
    // The form had been left before the refusal came, so the app must have kept its content until
    // the answer was known.
    expect(await view.getByPlaceholder('备注').inputValue()).toBe('写了很久');
    await tap(view, '确定');
    await view.locator('.day-list').getByText('退回的').waitFor();

    // The server's answer is lost on its way, and so is the first look whether it was saved. The next try makes no second one.
    await lose(phone, /schedule\/create/);
    await lose(phone, /schedule\/query\?/);
    await openFromMenu(view, '添加');
    await view.getByPlaceholder('主题').fill('丢失的回信');
    // The blanks at both ends belong to the case: on the next try the app must still recognise the
    // schedule on the server as the one in the form.
    await view.getByPlaceholder('备注').fill(' 寄出了 ');
    await view.getByRole('button', { name: /^提醒/ }).click();
    await tap(view, '提前30分钟');
    await tap(view, '确定');
    await told('无法连接到网络');
    await tap(view, '确定');
    // The click doubles as a check, since Playwright refuses to click when two rows match. A
    // schedule saved twice would fail here.
    await view.locator('.day-list').getByText('丢失的回信').click();

    // Who doesn't wait for a comment that fails finds it in the bar again.
    const refuseComment = await hold(phone, /comment\/create/, { error: 'err00106' });

    await tap(view, '评论');
    await view.locator('.comment-bar textarea').fill('写到一半');
    await tap(view, '发送');
    // Two presses are needed: the first closes the comment bar, the second leaves the schedule.
    await pressBack(phone);
    await pressBack(phone);
    await expect.poll(() => title(view).textContent()).toBe('我的日程');
    refuseComment();
    await told('发表评论失败');
    await view.locator('.day-list').getByText('丢失的回信').click();
    await tap(view, '评论');
    expect(await view.locator('.comment-bar textarea').inputValue()).toBe('写到一半');
    await pressBack(phone);

    // A change isn't made twice, so the app looks whether it was made before it says anything.
    const information = view.locator('.information');

    await tap(view, '编辑');
    await view.getByPlaceholder('主题').fill('找到的回信');
    await view.getByRole('button', { name: /^提醒/ }).click();
    await tap(view, '提前15分钟');
    // In this round the user is told that there is no connection, and the form stays open for
    // another try. In the next one the change has reached the server, so the app finds it and
    // shows it without a message.
    await lose(phone, /schedule\/update/, false);
    await tap(view, '确定');
    await told('无法连接到网络');
    // Listens before the tap, or the request could be gone already. The try above is over by now,
    // so this catches the second one.
    const sent = phone.waitForRequest(/schedule\/update/);

    await lose(phone, /schedule\/update/);
    await tap(view, '确定');
    await information.getByText('找到的回信').waitFor();
    // The form was opened with 30 minutes and changed to 15. Checking both the request and the
    // page shows that the new value was sent and also read back.
    expect((await sent).postDataJSON().schedule.remind).toBe('15');
    await information.getByText('提前15分钟').waitFor();
    await lose(phone, /schedule\/remove/);
    await tap(view, '删除');
    await answer(view, '确定');
    // The removal counts although its answer was lost: the app goes back to the calendar, and no
    // message gets in the way.
    await expect.poll(() => title(view).textContent()).toBe('我的日程');
    expect(complaints).toEqual([]);
});

test('an invitation that was answered on another phone is answered', async () => {
    const complaints: string[] = [];
    const views = [];

    // Both phones open the invitation before either answers it, so the second one acts on a view
    // that is out of date.
    for (let phone = 0; phone < 2; phone++) {
        const { view } = await openPhone('anna', complaints);

        await view.getByRole('button', { name: /您有待确认日程/ }).click();
        await view.getByRole('button', { name: /设计评审/ }).click();
        await view.getByText(/是否接受/).waitFor();
        views.push(view);
    }
    for (const view of views) {
        // The first round really accepts. In the second the server knows the answer already, and
        // the user must see the same result instead of an error.
        await tap(view, '接受');
        await view.getByText('接受了会议邀请').first().waitFor();
    }
    expect(complaints).toEqual([]);
});

test('what somebody else does to a schedule meanwhile is kept, shown and told', async () => {
    const complaints: string[] = [];
    const { view: anna } = await openPhone('anna', complaints);
    const { phone, view: ben } = await openPhone('ben', complaints);
    /** Done on another phone of theirs. */
    const elsewhere = (view: Locator, path: string, body: object): Promise<any> =>
        view.evaluate(
            async (_, [address, text]) => {
                // The request is made inside the user's own view, so the relative address and the
                // cookies are those of that page. The app takes no part in it and hears nothing of
                // the change.
                const headers = { 'Content-Type': 'application/json' };

                return (await fetch(address, { method: 'POST', headers, body: text })).json();
            },
            [`/schedule-server/${path}`, JSON.stringify(body)]
        );
    const day = new Date().toISOString().slice(0, 10);
    const timeScope = { start: `${day} 20:00:00`, end: `${day} 20:30:00` };
    const meeting = { subject: '两人会', type: 'MEETING', repeat: 'NONE', isFullDay: false, timeScope };

    await anna.locator('.day-list').waitFor();
    const { result } = await elsewhere(anna, 'schedule/create', { ...meeting, participant: ['u-anna', 'u-ben'] });
    // Sends only the fields that change, next to the id. With no fields and one name, as further
    // down, it just removes that participant.
    const change = (fields: object, removeParticipant: string[] = []) =>
        elsewhere(anna, 'schedule/update', {
            schedule: { _id: result._id, ...fields },
            newParticipant: [],
            removeParticipant
        });

    // Ben accepts what has got another place since he opened it.
    await ben.getByRole('button', { name: /您有待确认日程/ }).click();
    await ben.getByRole('button', { name: /两人会/ }).click();
    await ben.getByText(/是否接受/).waitFor();
    await change({ location: '三楼' });
    const sendAnswer = await hold(phone, /member-stand/);

    await tap(ben, '接受');
    // He is back from another app before the server knows.
    await ben.evaluate(() => {
        // The app may read the schedule anew on its return, while the server still takes the
        // invitation for open.
        document.dispatchEvent(new Event('pause'));
        document.dispatchEvent(new Event('resume'));
    });
    // Gives such a reading time to arrive. The question must not come back meanwhile, as it has
    // been answered on this phone.
    await phone.waitForTimeout(500);
    expect(await ben.getByText(/是否接受/).count()).toBe(0);
    sendAnswer();
    await ben.locator('.facts').getByText('三楼').waitFor();

    // Anna's form was open when he invited somebody.
    await openFromMenu(anna, '日程');
    await anna.getByRole('button', { name: /两人会/ }).click();
    await anna.getByText('接受了会议邀请').waitFor();
    await elsewhere(ben, 'comment/create', { scheduleId: result._id, content: '好', beRepliedMemberID: '' });
    await tap(anna, '编辑');
    await anna.getByPlaceholder('主题').fill('三人会');
    // Anna's form was filled before this participant was added. Saving it must change the subject
    // without dropping the newcomer, whose name is looked for among the facts next.
    await elsewhere(ben, 'schedule/member-update', { scheduleId: result._id, newParticipant: ['u-chen'] });
    await tap(anna, '确定');
    await anna.locator('.facts').getByText('陈小明').waitFor();
    // As many as stand below.
    expect(await anna.locator('.created').textContent()).toContain('评论(1)');

    await change({}, ['u-ben']);
    await tap(ben, '评论');
    await ben.locator('.comment-bar textarea').fill('我也去');
    await tap(ben, '发送');
    // Two dialogs follow each other, first the failed comment and then its reason. Each has to be
    // confirmed before the next can be read.
    for (const text of ['发表评论失败', '您已经不在此日程中']) {
        await ben.getByRole('alertdialog').getByText(text).waitFor();
        await answer(ben, '确定');
    }
    await expect.poll(() => title(ben).textContent()).toBe('待确认日程');
    expect(complaints).toEqual([]);
});

test('the host opens one schedule from a message, and leaving it closes the page', async () => {
    const complaints: string[] = [];
    const { view } = await openPhone('ben', complaints);

    await view
        .locator('.day-list')
        .getByRole('button', { name: /每日站会/ })
        .click();
    await view.locator('.information').waitFor();
    // The app keeps its route behind the hash, so the id isn't in location.search. From
    // '#/x?scheduleID=7' the part after the question mark is 'scheduleID=7', which gives '7'.
    const id = await view.evaluate(() => new URLSearchParams(location.hash.split('?')[1]).get('scheduleID'));
    const message = await openPhone(
        'ben',
        complaints,
        `/www/schedule_fontend/schedule_detail/index.html?fullscreen=1&scheduleID=${id}`
    );

    await expect.poll(() => title(message.view).textContent()).toBe('查看会议');
    await pressBack(message.phone);
    // Opened directly, the schedule has no list beneath it, so the back key ends the whole page
    // and its iframe goes.
    await expect.poll(() => message.phone.locator('iframe').count()).toBe(0);
    expect(complaints).toEqual([]);
});

test('a calendar that stays open over midnight goes on with the new day', async () => {
    const complaints: string[] = [];
    // Stands in for the shared openPage, so that time zone and clock are set before the app loads.
    // The other members of the surroundings are passed on unchanged.
    const openPage: Surroundings['openPage'] = async options => {
        const page = await surroundings.openPage({ ...options, timezoneId: 'Asia/Shanghai' });

        await page.clock.install({ time: new Date('2031-01-31T23:50+08:00') });

        return page;
    };
    const { phone, view } = await openApp({ ...surroundings, openPage }, 'anna', CALENDAR, complaints);

    await view.getByText('今天，01月31日').waitFor();
    // Read as minutes and seconds: 23:50 plus 15 minutes is 00:05 on the first of February. The
    // date in the new form and the month in the heading have to follow.
    await phone.clock.fastForward('15:00');
    await openFromMenu(view, '添加');
    await view.getByText(/^2031年2月1日/).waitFor();
    await pressBack(phone);
    await view.getByText('今天，02月01日').waitFor();
    await view.getByText('2031 • 二月').waitFor();
    // The user comes back to the phone next morning, and the day after he has never left it.
    await view.evaluate(() => window.dispatchEvent(new Event('blur')));
    // A whole day passes while the window is out of focus, and the clock stands at 00:05 on the
    // second. The focus event after it is the sign that the user is back.
    await phone.clock.fastForward('24:00:00');
    await view.evaluate(() => window.dispatchEvent(new Event('focus')));
    await view.getByText('今天，02月02日').waitFor();
    await phone.clock.fastForward('24:00:00');
    // This time no event announces the new day, so the app has to notice it by itself.
    await tap(view, '02月03日，有会议');
    await view.getByText('今天，02月03日').waitFor();
    expect(complaints).toEqual([]);
});

test('what the server tells of one schedule only in part hides nothing else', async () => {
    const complaints: string[] = [];
    const openPage: Surroundings['openPage'] = async options => {
        const page = await surroundings.openPage(options);

        await page.route(/query-unc-count|unconfirmed-invite|listQuery/, async route => {
            // The browser finds anna.localhost on its own, but route.fetch runs outside the page,
            // where the system may not know that name. Plain localhost reaches the same server.
            const response = await route.fetch({ url: route.request().url().replace('anna.localhost', 'localhost') });
            const { result } = await response.json();

            // The replies come in two shapes: a plain list, or an object with one list for single
            // and one for repeated schedules.
            for (const list of Array.isArray(result) ? [result] : [result.noRepeatSchedules, result.repeatSchedules]) {
                // The first entry is the pattern for the three put before it. From the id 'a' they
                // get 'a0', 'a1' and 'a2'; the first has null in its other fields and the rest
                // have empty strings. The real entries stay behind them and must still be shown.
                const { _id, timeScope } = list[0];

                // Two have nothing but their times, another not even those.
                list.unshift(
                    ...[timeScope, timeScope, null].map((times, at) => ({
                        ...Object.fromEntries(Object.keys(list[0]).map(name => [name, at ? '' : null])),
                        _id: `${_id}${at}`,
                        timeScope: times
                    }))
                );
            }
            await route.fulfill({ response, json: { result } });
        });

        return page;
    };
    const { phone, view } = await openApp({ ...surroundings, openPage }, 'anna', CALENDAR, complaints);

    await view.locator('.day-list').getByText('每日站会').waitFor();
    await view.getByRole('button', { name: /您有待确认日程/ }).click();
    await view.getByText('预算讨论').waitFor();
    await pressBack(phone);
    await openFromMenu(view, '日程');
    await view.getByText('每日站会').first().waitFor();

    // A comment that can't be read still counts for its page, and the list goes on.
    await view.getByText('每日站会').first().click();
    await view.locator('.information').waitFor();
    await view.evaluate(async () => {
        const scheduleId = new URLSearchParams(location.hash.split('?')[1]).get('scheduleID');
        const headers = { 'Content-Type': 'application/json' };

        // Sent one after the other, so their order is certain. With 20 to a page, the first
        // comments can't be on the first page, which shows the newest.
        for (let number = 1; number <= 25; number++) {
            const body = JSON.stringify({ scheduleId, content: `第${number}条`, beRepliedMemberID: '' });

            await fetch('/schedule-server/comment/create', { method: 'POST', headers, body });
        }
    });
    await phone.route(/\/comment\/.*\/0\/20/, async route => {
        const response = await route.fetch({ url: route.request().url().replace('anna.localhost', 'localhost') });
        const { result } = await response.json();

        // The newest entry, number 25, becomes unreadable, so number 24 is the first to be looked
        // for. Number 1 appears only if the app goes on to ask for the following page.
        result.commentAndLogs[0] = null;
        await route.fulfill({ response, json: { result } });
    });
    // The comments are read again only when the schedule is opened anew, and that reading passes
    // through the route above.
    await pressBack(phone);
    await view.getByText('每日站会').first().click();
    await view.getByText('第24条').waitFor();
    await view.locator('.list-end').scrollIntoViewIfNeeded();
    await view.getByText('第1条').waitFor();
    expect(complaints).toEqual([]);
});

test('a change keeps the place in the running list, and what is removed stays away', async () => {
    const complaints: string[] = [];
    const { phone, view } = await openPhone('anna', complaints);
    const scroller = view.locator('.list-area .scroller');
    const rows = view.locator('.schedule-row');
    const last = view.getByRole('button', { name: /管理层周会/ }).last();
    const scrollUntil = (count: number) =>
        expect
            .poll(async () => {
                // Reaching the end loads the next page, which makes the list longer. So the
                // scrolling is repeated with every poll until there are enough rows.
                await scroller.evaluate(element => element.scrollTo(0, element.scrollHeight));

                return rows.count();
            })
            .toBeGreaterThan(count);

    await openFromMenu(view, '日程');
    await scrollUntil(40);
    // At once, since a click from outside the page may scroll first.
    const before = await last.evaluate((row: HTMLElement) => {
        row.click();

        return row.closest('.scroller')!.scrollTop;
    });

    await tap(view, '编辑');
    const start = await view.getByLabel('开始', { exact: true }).inputValue();

    // Keeps the day of the start and sets only the hour: from '2031-02-03T15:00' the first ten
    // characters give an end of '2031-02-03T16:00'.
    await view.getByLabel('结束', { exact: true }).fill(`${start.slice(0, 10)}T16:00`);
    await tap(view, '确定');
    await view.getByText(/至16:00/).waitFor();
    // Registered before the back key, since the list may be asked for at once. The position is
    // compared only after that answer has come, as new rows are what could move it.
    const asked = phone.waitForResponse(/listQuery/);

    await pressBack(phone);
    await asked;
    await view.locator('.list-end').waitFor();
    expect(await scroller.evaluate(element => element.scrollTop)).toBe(before);

    // The next page has left the server when the meeting is removed, and arrives later.
    let arrive = () => {};
    // Hands the resolver out to the test, which decides with arrive() when the browser gets the
    // page that was fetched.
    const arrived = new Promise<void>(resolve => {
        arrive = resolve;
    });
    const known = await rows.count();
    const left = new Promise<void>(resolve => {
        phone.route(
            /listQuery/,
            async route => {
                const url = route.request().url().replace('anna.localhost', 'localhost');
                const response = await route.fetch({ url });

                // Tells the test that the server has answered, so the page in hand still holds the
                // meeting that is about to be removed.
                resolve();
                await arrived;
                await route.fulfill({ response });
            },
            { times: 1 }
        );
    });

    await scroller.evaluate(element => element.scrollTo(0, element.scrollHeight));
    await left;
    await last.click();
    await tap(view, '删除');
    await answer(view, '确定');
    await expect.poll(() => title(view).textContent()).toBe('日程列表');
    arrive();
    // More rows than before the removal mean that the late page has been added to the list.
    await scrollUntil(known);
    // The late page was made before the removal and names the meeting still. The app has to leave
    // it out, and with it all its repetitions.
    expect(await last.count()).toBe(0);
    expect(complaints).toEqual([]);
});
