/*
 * Checks which language the phrases choose: one named in the user agent wins over the phone's.
 */
import { afterEach, expect, test, vi } from 'vitest';

afterEach(() => vi.unstubAllGlobals());

test.each([
    ['Android 14 quorvane zh-rTW', 'zh-CN', 'zh-rTW'],
    ['Android 14 quorvane en', 'zh-CN', 'en'],
    ['Android 14', 'zh-CN', 'zh-CN'],
    ['Android 14', 'de', 'en']
])('the host is "%s", and the phone speaks %s', async (userAgent, language, locale) => {
    vi.stubGlobal('navigator', { userAgent, language });
    // The choice is made while the module loads, so each case needs a fresh import.
    vi.resetModules();
    expect((await import('.')).t.locale()).toBe(locale);
});
