/*
 * Checks that readLink recovers what shareLink and inLanguage wrote, despite added marks.
 */
import { expect, test } from 'vitest';

import { inLanguage, readLink, shareLink } from './link';

// 'abc%3F' is cut to 'abc', but a leading '%3F' stays.
test.each([
    [inLanguage(shareLink('https://x/', 'ORG', 'i-1', 'c1'), 'zh-rTW'), { id: 'i-1', from: 'c1', lang: 'zh-rTW' }],
    ['#/ORG?id=1&from=abc%3F', { id: '1', from: 'abc', lang: '' }],
    ['#/ORG?id=1&from=%3Fabc&lang=en%3F', { id: '1', from: '%3Fabc', lang: 'en' }],
    ['#/USER?from=c#wechat_redirect', { id: '', from: 'c', lang: '' }],
    ['#/USER', { id: '', from: '', lang: '' }]
])('%s', (link, read) => expect(readLink(link)).toEqual(read));
