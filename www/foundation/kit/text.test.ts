/*
 * Runs rules of the kit over tables of sample texts and compares pairs of text and answer, so a
 * failure names the sample that broke.
 */
import { expect, test } from 'vitest';

import { cantInputChinese, getStrLength, matchPassword, matchPhone, mustHasWordAndNumber } from './text';

test.each([
    [getStrLength, { Ben: 3, é: 1, Łódź: 4, Москва: 6, 安娜: 4, 'A安，': 5, ｱ: 1, '👩': 2 }],
    [matchPhone, { 13800000001: true, '+31 6 1234 5678': true, 1380000: false, 二: false }],
    [matchPassword, { 'aB1!~': true, 'a b': false, 密码: false, é: false }],
    [mustHasWordAndNumber, { aB1: true, ab1: false, AB1: false, aBc: false }],
    [cantInputChinese, { aB1: false, a密: true }]
] as [(text: string) => unknown, Record<string, unknown>][])('%o', (rule, cases) => {
    // Keys such as 1380000 reach the rule as text, and both sides list them in the same order.
    expect(Object.keys(cases).map(text => [text, rule(text)])).toEqual(Object.entries(cases));
});
