/*
 * Checks the store's rules without a screen or a host: how catalog apps become rows, how an
 * installation changes them, how scopes and settings are worked out, which solutions show, and how
 * the queue spaces its work. Small builders make records with defaults, and most results are
 * folded into short strings, so that a table line shows a whole case.
 */
import { expect, test, vi } from 'vitest';

import { queue } from '../queue';
import type { AppBundle, AppPage, CatalogApp } from '../records';
import { cleanKeyword, readApps, withInstalled } from './rows';
import { rebaseSettings, type Settings, scopesOf } from './scopes';
import { isNew, solutionsIn } from './solutions';

/**
 * The -1 stands for no upload time, in which case the row takes the app's refresh time.
 */
const bundle = (bundle_id: string, more: Partial<AppBundle> = {}): AppBundle => ({
    bundle_id,
    name: `包${bundle_id}`,
    en_name: bundle_id,
    icon: 'i',
    upload_time: -1,
    ...more
});
/**
 * The reader below is on Android, so a bundle called "main" counts as the app's own and needs no
 * head row above it.
 */
const app = (bundles: AppBundle[] | null, more: Partial<CatalogApp> = {}): CatalogApp => ({
    app_id: 'app',
    app_name: '应用',
    app_en_name: 'App',
    app_icon: 'i',
    app_refresh_time: 5,
    android_bundle_id: 'main',
    bundles,
    ...more
});

/** "App; a 3 +, b 3 added": a head without a button, and two entries with their counts. */
const drawn = (one: CatalogApp, page: Partial<AppPage> = {}) =>
    readApps({ access_list: [one], subscribed_count: [{ app_id: 'app', count: 3 }], ...page }, reader)[0]
        .rows.map(({ name, installs, isAdded, isHead }) =>
            [name, installs, isHead ? undefined : isAdded ? 'added' : '+'].filter(part => part !== undefined).join(' ')
        )
        .join(', ');
/**
 * `drawn` reads this only when a test calls it, so it may stand below.
 */
const reader = { platform: 'android', language: 'en' as const };

// A head appears when the page has `counts`, even empty ones, or when no entry is the app's own:
// "a" and "b" get one, "main" alone does not. Empty `counts` leave the head without a number. With
// `subscribed_count` null the entry shows 0 despite its own count of 9; with an empty list that 9
// is used.
test.each<[string, CatalogApp, Partial<AppPage> | undefined, string]>([
    ['its one bundle', app([bundle('main')]), undefined, 'main 3 +'],
    ['two parts', app([bundle('a'), bundle('b', { linked: true })]), undefined, 'App, a 3 +, b 3 added'],
    ['no bundles at all', app(null), undefined, 'App'],
    ['a hidden part', app([bundle('main'), bundle('b', { hidden: true })]), undefined, 'main 3 +'],
    ['a hidden app', app([bundle('main')], { app_hide_mode: 1 }), undefined, ''],
    ['for everybody', app([bundle('main')], { app_distribute_mode: 1 }), undefined, 'main added'],
    ['empty counts', app([bundle('main')]), { counts: {} }, 'App, main 3 +'],
    ['counts', app([bundle('main')]), { counts: { total: 1 } }, 'App 3, main 3 +'],
    ['nobody counted', app([bundle('main', { install_count: 9 })]), { subscribed_count: null }, 'main 0 +'],
    ['its own count', app([bundle('main', { install_count: 9 })]), { subscribed_count: [] }, 'main 9 +'],
    ['for another phone', app([bundle('main')], { android_bundle_id: '' }), undefined, 'App, main 3 +']
])('an app with %s', (_, one, page, rows) => {
    expect(drawn(one, page)).toBe(rows);
});

test('an app that cannot be read shows nothing, and counts for its page', () => {
    // `readApps` logs each app it can't read, which would clutter the test's output.
    const silent = vi.spyOn(console, 'error').mockImplementation(() => undefined);
    // The first app is null and the third has a string for its bundles, so both throw while being
    // read. The null bundle in the second is merely filtered out, which leaves one row.
    const page = { access_list: [null, app([bundle('main'), null!]), app('x' as never)] } as AppPage;

    expect(readApps(page, reader).map(({ rows }) => rows.length)).toEqual([0, 1, 0]);
    silent.mockRestore();
});

test('an installed entry counts one more, wherever it is listed', () => {
    const groups = readApps({ access_list: [app([bundle('main'), bundle('b')])] }, reader);

    // No count came with this page, so both entries begin at 0, and only "b" goes up to 1.
    expect(withInstalled(groups, 'b')[0].rows.map(({ installs, isAdded }) => [installs, isAdded])).toEqual([
        [0, false],
        [1, true]
    ]);
    // `toBe` asks for the same object: a group without the entry is passed on, not copied.
    expect(withInstalled(groups, 'elsewhere')[0]).toBe(groups[0]);
});

test('texts and scopes', () => {
    expect(cleanKeyword(' a b&c-d ')).toBe('abcd');

    const person = (user_id: string, ...paths: string[]) => ({
        id: user_id,
        user_id,
        name: '',
        positions: paths.map(path => ({ path }))
    });

    // A person gives one scope for each position, the path followed by the user id, so "u" yields
    // two and "v", who has none, yields nothing.
    expect(
        scopesOf({
            organizations: [{ id: 'd', name: '', path: '/o/d/' }],
            employees: [person('u', '/o/', '/o/e/'), person('v')]
        })
    ).toEqual(['/o/d/', '/o/u', '/o/e/u']);
});

/** "all", or the ids of departments that see the app. */
const seenBy = (ids: string, pin: boolean): Settings => ({
    range: ids === 'all' ? 'all' : 'someone',
    chosen: { organizations: ids === 'all' ? [] : [...ids].map(id => ({ id, name: '', path: '' })), employees: [] },
    pin
});

// The columns are what the administrator first loaded, what he made of it, what is stored by now,
// and what should be saved. His own changes are applied to the stored state: from "ab" to "abc" he
// added "c", a colleague has removed "a" meanwhile, and "bc" results. A range he left alone stays
// as the colleague set it.
test.each([
    ['restricts it while it is pinned', 'all', 'all', 'a', 'a'],
    ['adds to the list, too', 'a', 'ab', 'ac', 'acb'],
    ['removes the one that stays', 'ab', 'abc', 'b', 'bc'],
    ['opens it to everybody while the list grows', 'a', 'ab', 'all', 'ab'],
    ['changes the list while it is opened to everybody', 'a', 'all', 'ab', 'all']
])('who sees an app, when another administrator %s', (_, before, edited, now, result) => {
    const { range, chosen, pin } = rebaseSettings(seenBy(before, false), seenBy(edited, true), seenBy(now, false));

    expect(range === 'all' ? range : chosen.organizations.map(({ id }) => id).join('')).toBe(result);
    // Only the edited settings have the pin, so it must survive whatever happens to the range.
    expect(pin).toBe(true);
});

test('solutions are new for a week, and hidden ones show under no tab', () => {
    const day = 24 * 3600_000;
    const solution = (id: string, category_id: string, app_hide_mode = 0) =>
        ({ id, category_id, app_hide_mode }) as never;
    const all = [solution('a', 'x'), solution('b', 'y'), solution('c', 'x', 1)];

    expect([6, 8].map(days => isNew({ create_time: 0 }, days * day))).toEqual([true, false]);
    // "c" belongs to the tab "x" but is hidden, so it is missing there as well.
    expect(
        ['', 'x', 'z'].map(tab =>
            solutionsIn(all, tab)
                .map(({ id }) => id)
                .join('')
        )
    ).toEqual(['ab', 'a', '']);
});

// Each piece of work fails after 500 ms. Counted from the start, the next begins at 800 and then
// 1600. Counted from the end, it begins at 500 + 800 = 1300 and then 2600.
test.each([
    ['start', 'a0 b800 c1600'],
    ['end', 'a0 b1300 c2600']
] as const)('work waits 800 ms from the %s of the one before, also when that fails', async (after, times) => {
    // Comes before the queue is made and the time is read, since Vitest replaces `Date` along with
    // the timers.
    vi.useFakeTimers();

    const enqueue = queue(after);
    const log: string[] = [];
    const begin = Date.now();
    const work = (name: string) => async () => {
        log.push(name + (Date.now() - begin));
        await new Promise((_, reject) => setTimeout(reject, 500));
    };

    for (const name of 'abc') {
        // The queue hands each failure to its caller as well, and Vitest would report one that
        // nobody catches.
        enqueue(work(name)).catch(() => undefined);
    }
    await vi.runAllTimersAsync();
    vi.useRealTimers();
    expect(log.join(' ')).toBe(times);
});
