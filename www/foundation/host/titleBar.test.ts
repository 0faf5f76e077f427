/*
 * Plays the title bar against a fake host and checks which calls reach the host when screens
 * change and which taps reach a button's `onTap`. Taps run the published hook as script text, and
 * a counter shows whether they got through. The bar's state belongs to its module, so it carries
 * over from one test to the next.
 */
import { expect, test } from 'vitest';

import { callHost } from '../bridge/call';
import { playHost, settled, usable } from '../bridge/testHost';
import { countSending } from '../http';
import { changeTitleBar, lockTitleBar, publishButtons, setTitleBar } from './titleBar';

test('the left side of one screen does not stay for the next', async () => {
    const host = playHost();
    const take = async () => {
        await settled();

        // Emptying the log makes each expectation see only the calls since the last `take`.
        return host.calls.splice(0).map(({ action, args }) => `${action} ${JSON.stringify(args)}`);
    };

    setTitleBar({ title: 'Welcome', showBack: false, showClose: true });
    expect(await take()).toEqual([
        'clearRightButtons []',
        'visibleLeftButton [{"showBack":false,"showClose":true}]',
        'title ["Welcome"]'
    ]);
    changeTitleBar({ title: 'Welcome', showBack: true, showClose: true });
    expect(await take()).toEqual(['visibleLeftButton [{"showBack":true,"showClose":true}]']);
    // This bar finds `clearing` taken over after its frame and sends nothing. The left side is
    // cleared because the bar before had set `showBack`; 'Next' asks for none, so 'Last' needs no
    // clearing.
    setTitleBar({ title: 'Left at once' });
    setTitleBar({ title: 'Next' });
    expect(await take()).toEqual(['clearLeftButton []', 'clearRightButtons []', 'title ["Next"]']);
    setTitleBar({ title: 'Last' });
    expect(await take()).toEqual(['clearRightButtons []', 'title ["Last"]']);
    host.restore();
});

test('a button takes no second tap until its work ends, unless a page of the host was left without an answer', async () => {
    const host = playHost({ Quorvane_Image: { takePhoto: () => new Promise<never>(() => {}) } });
    const finish: (() => void)[] = [];
    const work = () => new Promise<void>(resolve => finish.push(resolve));
    let onTap = (): Promise<unknown> => countSending(work());
    const tap = () => {
        host.run('pageHooks.send()');

        return finish.length;
    };

    await usable();
    // The arrow looks `onTap` up at each tap, so reassigning it below changes the work without
    // publishing again.
    publishButtons({ title: '', right: [{ title: 'Send', hook: 'pageHooks.send', onTap: () => onTap() }] });
    expect([tap(), tap()]).toEqual([1, 1]);
    await usable();
    expect(tap()).toBe(1);
    finish[0]();
    await settled();
    onTap = work;
    expect([tap(), tap()]).toEqual([2, 2]);
    await usable();
    expect(tap()).toBe(2);
    finish[1]();
    await settled();
    onTap = () => Promise.all([work(), callHost('Quorvane_Image', 'takePhoto')]);
    expect([tap(), tap()]).toEqual([3, 3]);
    await usable();
    // The list beneath is loaded anew for who comes back.
    const renewal = countSending(new Promise<void>(resolve => setTimeout(resolve)));

    // The photo never comes, so the promise stays pending, but a host page opened since the tap
    // frees the button once the double-tap time is over. The running `renewal` does not hold it.
    expect(tap()).toBe(4);
    await renewal;
    await settled();
    host.restore();
});

test('a tap that comes when a dialog or a screen has just opened, or a page of the host closed, does nothing', async () => {
    const host = playHost();
    const bar = { title: '', right: [{ title: 'Add', hook: 'pageHooks.add', onTap: () => ++taps }] };
    let taps = 0;
    const tap = () => {
        host.run('pageHooks.add()');

        return taps;
    };

    publishButtons(bar);
    const unlock = lockTitleBar();

    expect(tap()).toBe(0);
    unlock();
    expect(tap()).toBe(1);
    // The first bar of an app does not start the double-tap time, so one is set before the bar
    // that is tested.
    setTitleBar(bar);
    await usable();
    setTitleBar(bar);
    expect(tap()).toBe(1);
    await usable();
    expect(tap()).toBe(2);
    await callHost('Quorvane_Contact', 'getContacts');
    expect(tap()).toBe(2);
    await usable();
    expect(tap()).toBe(3);
    host.restore();
});
