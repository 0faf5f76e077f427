import { expect, test } from 'vitest';

import { type Language, languageOf, nameIn, phraseBook } from '.';
import { dateText } from './dates';
import { shortMarks } from './marks';

test.each([
    ['Mozilla/5.0 (Linux; Android 14) quorvane/5 zh-CN', 'zh-CN'],
    ['quorvane zh-cn', 'zh-CN'],
    ['quorvane EN zh-CN', 'zh-CN'],
    ['Lenovo TB-X606F quorvane zh-rTW', 'zh-rTW'],
    ['quorvane en', 'en'],
    ['Mozilla/5.0', 'en']
])('language of "%s"', (userAgent, expected) => {
    expect(languageOf(userAgent)).toBe(expected);
});

const tables = {
    en: { org: { ask: 'Leave <name>, <name>?', save: 'Save' }, app: { dialog: { ok: 'Fine' } } },
    'zh-CN': { org: { ask: '离开<name>？' } },
    'zh-rTW': { org: { ask: '離開<name>？', save: '儲存' } }
};

test.each<[Language, string, string, string]>([
    ['en', 'Leave $&, <name>?', 'Save', 'Ok'],
    ['zh-CN', '离开$&？', 'Save', '确定'],
    ['zh-rTW', '離開$&？', '儲存', '確認']
])('%s: own texts, English for missing ones, common dialog texts', (language, ask, save, ok) => {
    const t = phraseBook(tables, language);

    expect([t('org.ask', { name: '\u202e$&' }), t('org.save'), t('app.dialog.ok')]).toEqual([ask, save, ok]);
    expect(t.locale()).toBe(language);
    expect(document.documentElement.classList.contains(`lng-${language}`)).toBe(true);
});

test.each<[Language, object, string]>([
    ['en', { en_name: 'Acme' }, 'Acme'],
    ['en', { en_name: '' }, '公司'],
    ['zh-rTW', { en_name: 'Acme', tw_name: '公司（台）' }, '公司（台）'],
    ['zh-CN', { en_name: 'Acme', tw_name: '公司（台）' }, '公司']
])('an organization in %s %o', (language, names, expected) => {
    expect(nameIn({ name: '公司', ...names }, language)).toBe(expected);
});

test.each([
    ['DD MMMM YYYY', '03 May 2026'],
    ['YYYY年MM月DD日', '2026年05月03日'],
    ['MM-DD HH:mm', '05-03 09:07']
])('a time as %s', (form, expected) => {
    expect(dateText(new Date(2026, 4, 3, 9, 7), form)).toBe(expected);
});

test('letters keep the marks that a language may give them, and no more', () => {
    const marks = (count: number) => `a${'\u0301'.repeat(count)}`;

    expect(shortMarks(`ก็้ 👨‍👩‍👧 ${marks(3)}${marks(90_000)}b`)).toBe(`ก็้ 👨‍👩‍👧 ${marks(3)}${marks(12)}b`);
});
