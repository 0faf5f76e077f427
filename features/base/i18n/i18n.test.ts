/*
 * Covers the choice of a language from the phone's locale, the fallback and filling of texts, a
 * deployment's own texts, and the writing of times. The tests share one `i18nInstance`, so those
 * that look up texts first set the language they need.
 */
import { afterEach, expect, test, vi } from 'vitest';

import { dateLocaleOf, getLocalizedDurationFormatter } from './dateUtil';
import { changeLanguageBundle, resetLanguageBundles } from './functions';
import { i18nInstance } from './i18next';
import { languageOfLocale } from './languageDetector';

afterEach(() => vi.unstubAllGlobals());

// Both separators occur, and a script may stand before or after the region. A region without its
// own catalogue leaves the bare language, as in `de-AT`.
test.each([
    ['de', 'de'],
    ['de-AT', 'de'],
    ['en-US', 'en'],
    ['pt_BR', 'ptBR'],
    ['pt-PT', 'pt'],
    ['pt-br', 'pt'],
    ['zh-CN', 'zhCN'],
    ['zh-Hans-CN', 'zhCN'],
    ['zh-Hant-TW', 'zhTW'],
    ['zh_Hans_CN', 'zhCN'],
    ['zh_CN_#Hans', 'zhCN'],
    ['zh-HK', 'zh'],
    ['fr-CA', 'frCA']
])('a phone set to %s speaks %s', (locale, language) => {
    expect(languageOfLocale(locale)).toBe(language);
});

test('texts fall back to English and are filled as they are', async () => {
    const { t } = i18nInstance;

    await i18nInstance.changeLanguage('zhTW');
    // Deep and overwriting, so that one text is replaced and the rest of the bundle stays.
    i18nInstance.addResourceBundle('zhTW', 'main', { dialog: { close: '' } }, true, true);

    expect(t('dialog.close')).toBe('Close');
    // Only English holds this namespace; for other languages the backend gives an empty object.
    expect(t('languages:zhCN')).toBe('中文（简体）');
    expect(t('dialog.lockRoom')).toContain(t('lockRoomPassword'));
    expect(t('share.mainText', { roomUrl: 'https://a/<b>&c' })).toContain('https://a/<b>&c');
    expect(t('no.such.key')).toBe('no.such.key');

    await i18nInstance.changeLanguage('frCA');
    expect(t('dialog.close')).toBe('Fermer');
});

test("a deployment's texts hold as long as the deployment", async () => {
    // `me` and `extra` are taken over. The others differ in kind from the built-in entry, such as
    // a text where a group belongs, and are dropped.
    const texts = { me: 'myself', extra: 'more', info: 'x', lobby: null, chat: [], dialog: { close: { now: 'x' } } };
    const { t } = i18nInstance;

    await i18nInstance.changeLanguage('en');
    vi.stubGlobal('fetch', async () => new Response(JSON.stringify(texts)));
    await changeLanguageBundle('en', 'https://a/en.json');
    expect([t('me'), t('extra'), t('dialog.close')]).toEqual(['myself', 'more', 'Close']);
    expect([t('info.label'), t('lobby.title'), t('chat.title')]).toEqual(['Dial-in info', 'Lobby', 'Chat']);

    resetLanguageBundles();
    expect([t('me'), t('extra')]).toEqual(['me', 'extra']);
});

test('times are written as people read them', () => {
    // 3,723 seconds are one hour, two minutes and three seconds; hours appear only from 3,600
    // seconds on.
    expect([0, 3_599_000, 3_600_000, 3_723_000].map(getLocalizedDurationFormatter)).toEqual([
        '00:00',
        '59:59',
        '1:00:00',
        '1:02:03'
    ]);
    // `zhTW` is cut to `zh`, whose first match is `zh-cn`. Three letters, as in `kab`, don't fit
    // the pattern and give English.
    expect([undefined, 'de', 'zhTW', 'kab', 'ptBR'].map(dateLocaleOf)).toEqual(['en', 'de', 'zh-cn', 'en', 'pt']);
});
