/*
 * Drives the complaint and feedback pages in a browser, through one page that `beforeAll` opens
 * and both tests use in turn. `open` loads a route, the small helpers tap and wait, and
 * `surroundings.switches` makes a chosen request go wrong so that the way on from a failure is
 * walked too. A switch has to be set before the tap that sends its request. Uncaught page errors
 * gather in the shared `errors`, which both tests expect to be empty at their end, so an error in
 * the first also fails the second.
 */
import type { Locator, Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';

import { hasTitle, inFront, pressBack, tapTwice } from './appPhone';
import { type Surroundings, startSurroundings } from './browser';

let surroundings: Surroundings;
let phone: Page;
let view: Locator;
const errors: string[] = [];

beforeAll(async () => {
    surroundings = await startSurroundings();
    phone = await surroundings.openPage();
    phone.on('pageerror', error => errors.push(String(error)));
    // A locator looks its element up when it is used, so this one can be made before anything is
    // loaded and still serves after each `open`.
    view = inFront(phone);
});
// `?.` matters when `beforeAll` failed: `surroundings` is then still undefined, and a second error
// here would hide the first.
afterAll(() => surroundings?.close());

/**
 * The route is a value inside the query, so its own `#`, `?` and `&` are encoded. Otherwise the
 * outer address would end at them: `#/complain/details?id=3` travels as
 * `%23%2Fcomplain%2Fdetails%3Fid%3D3`.
 */
const open = (route: string) =>
    phone.goto(`${surroundings.url}?user=anna&open=${encodeURIComponent(`/www/complain/index.html#${route}`)}`);
const title = (text: string) => hasTitle(phone, text);
const tap = (name: string) => view.getByRole('button', { name }).first().click();
/**
 * Looks in the whole page, not in `view`, and has no `.first()`: two statuses with this text at
 * once would fail in strict mode.
 */
const told = (text: string) => phone.getByRole('status').getByText(text).waitFor();
const shown = (text: string) => view.getByText(text).first().waitFor();
const pictures = () => view.locator('.pictures img');

async function choosePictures(...numbers: number[]) {
    await tap('上传图片');
    await tap('图库');
    for (const number of numbers) {
        // The space and the `$` hold the number on both sides: 1 matches a name ending in " 1",
        // but neither " 11" nor " 12".
        await phone.getByRole('button', { name: new RegExp(` ${number}$`) }).click();
    }
    await phone.getByRole('button', { name: /^(Done|完成)/ }).click();
}

test('a user reports messages with two pictures, and reads the report', async () => {
    await open('/complain?type=message&delivery_ids=message-1_&session_id=s');
    await tap('涉嫌发布欺诈内容');
    await tapTwice(view.getByRole('button', { name: '聊天证据' }));
    // Were the list open twice after the two taps, this label would match two boxes and `check`
    // would fail in strict mode.
    await phone.getByLabel('恭喜您中奖了').check();
    await phone.getByRole('button', { name: /^(Done|完成)/ }).click();
    await phone.getByLabel('恭喜您中奖了').waitFor({ state: 'detached' });
    await shown('2条聊天证据');
    await tap('提交');
    await told('请输入投诉内容');

    // The text is markup on purpose. The report must show it with its tags as plain characters,
    // which is what `shown` looks for below; rendered as an element, the tags would be gone.
    await view.getByPlaceholder('投诉内容（选填）').fill('<b>骗子</b>');
    await choosePictures(1, 2, 3);
    await expect.poll(() => pictures().count()).toBe(3);
    // Two quick taps may cost one picture only: 3 become 2, not 1.
    await tapTwice(view.getByRole('button', { name: '删除图片 1' }));
    await expect.poll(() => pictures().count()).toBe(2);
    // Only the first submission fails. The page cannot know whether it arrived, says so, and keeps
    // the form, so the second tap on the same button can succeed.
    surroundings.switches.set('POST /api/reports', { how: 'fail', times: 1 });
    await tap('提交');
    await view.getByText('投诉可能已提交').waitFor();
    await tap('确定');
    await tap('提交');
    await told('举报成功');
    await shown('请选择投诉的原因：');

    // Counts on the new report having the number 3; the text typed above proves that it is the
    // right one.
    await open('/complain/details?id=3');
    await title('投诉详情');
    await shown('<b>骗子</b>');
    await shown('欺诈');
    // An image that is not loaded yet, or is broken, has a `naturalWidth` of 0, hence the polling.
    await expect
        .poll(() => pictures().evaluateAll(all => all.every(each => (each as HTMLImageElement).naturalWidth > 0)))
        .toBe(true);
    await tap('2条聊天证据');
    await phone.getByText('恭喜您中奖了').waitFor();
    expect(errors).toEqual([]);
});

test('a user looks for help, writes to the operator, and reads his answer', async () => {
    // Both halves of the page failed: that is told once, and one tap asks for both.
    for (const half of ['question', 'question-category']) {
        surroundings.switches.set(`GET /feedback-server/v1/external/feedbacks/${half}`, { how: 'fail', times: 1 });
    }
    // A category that is none hides no other.
    await phone.route(/\/question-category/, async route => {
        // The real answer is fetched and only its list changed: a null goes in front, status and
        // headers stay. The `catch` covers a body that is not JSON, and `?? []` one without a
        // list, so a failed request passes through here as well. The route stays in force for the
        // rest of the test.
        const response = await route.fetch();
        const reply = await response.json().catch(() => ({ result: [] }));

        await route.fulfill({ response, json: { ...reply, result: [null, ...(reply.result ?? [])] } });
    });
    await open('/feedback');
    // In strict mode a second button of that name would fail the tap.
    await view.getByRole('button', { name: '重试' }).click();
    // Without `exact` the name would match any button that contains it, such as the question
    // tapped below.
    await view.getByRole('button', { name: '消息', exact: true }).click();
    await title('消息');
    // Entry 25 is awaited only after entry 20 was scrolled to, so the list has to go on from
    // there.
    await view.getByText('20、').scrollIntoViewIfNeeded();
    await shown('25、');
    await tap('如何撤回已发送的消息？');
    await shown('发出两分钟后不能撤回');
    surroundings.switches.set('POST /feedback-server/v1/external/feedbacks/question-comments', {
        how: 'refuse',
        times: 1
    });
    const unsolved = view.getByRole('button', { name: '未解决' });

    // A vote that is refused can be given again.
    await unsolved.click();
    await told('Refused by the switch board.');
    // The refused vote must leave the button unpressed before the next click, or that click would
    // not be a new vote.
    await expect.poll(() => unsolved.getAttribute('aria-pressed')).toBe('false');
    await unsolved.click();
    await expect.poll(() => unsolved.getAttribute('aria-pressed')).toBe('true');

    await tap('意见反馈');
    // Keeps the upload unfinished, so that the loading sign is still up when the form is left. It
    // then has to go because of the leaving.
    surroundings.switches.set('POST /feedback-server/v1/external/feedbacks/image', {
        how: 'silent',
        times: 1
    });
    await choosePictures(1);
    await phone.locator('.loading').waitFor();
    // Whoever leaves the form is not held up by what it uploads.
    await pressBack(phone);
    await phone.locator('.loading').waitFor({ state: 'detached' });

    await tap('意见反馈');
    await tap('请选择分类');
    await tap('会议');
    // Another type has other categories.
    await view.getByLabel('产品建议').check();
    // This button carries the prompt and not a category, so finding it again shows that the former
    // choice was dropped.
    await tap('请选择分类');
    await tap('界面');
    // So has the same one, when it is chosen again.
    await view.getByLabel('产品建议').click();
    await tap('请选择分类');
    await tap('界面');
    await view.getByPlaceholder('请填写具体的描述').fill('字太小');
    // One of the two uploads fails and the other must survive it: 2 chosen, 1 shown.
    surroundings.switches.set('POST /feedback-server/v1/external/feedbacks/image', { how: 'fail', times: 1 });
    await choosePictures(1, 2);
    await told('上传图片失败');
    await expect.poll(() => pictures().count()).toBe(1);
    // The one that is there already is still chosen in the gallery.
    await tap('上传图片');
    await tap('图库');
    // The locator is resolved at the click, when the gallery is open, and takes the first picture
    // not chosen. One kept and one added make the 2 expected below.
    const missing = phone.locator('.picture[aria-pressed=false]').first();

    await missing.click();
    await phone.getByRole('button', { name: /^(Done|完成)/ }).click();
    await expect.poll(() => pictures().count()).toBe(2);
    // Whoever looks whether it arrived finds the form as it was.
    surroundings.switches.set('POST /feedback-server/v1/external/feedbacks', { how: 'fail', times: 1 });
    await tap('提交');
    await tap('反馈历史');
    await shown('暂无数据');
    await pressBack(phone);
    await tap('提交');
    await told('反馈成功');
    await title('反馈历史');

    // Plays the operator, who answers feedback 1. The history was still empty after the failed
    // attempt, so the first entry is the one sent by the second tap.
    await fetch(`${surroundings.url}/control/feedbacks/1`, {
        method: 'POST',
        headers: { 'Content-Type': 'application/json' },
        body: JSON.stringify({ content: '已改大' })
    });
    await tap('1、字太小');
    await shown('第1次回复');
    await shown('已改大');
    await expect.poll(() => pictures().count()).toBe(2);
    expect(errors).toEqual([]);
});
