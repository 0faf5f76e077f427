/*
 * Holds the catalogues against the client's code and the rules, comparing lists with an empty one
 * so that a failure names the very keys or faults.
 */
import { expect, test } from 'vitest';

import { faultsOf, findAskedTexts, readTexts, translations } from './rules.js';

test('the English catalogue has every text that the code asks for', () => {
    const texts = readTexts('en');
    const missing = findAskedTexts().filter(({ key }) => !texts.has(key));

    expect(missing.map(({ file, key }) => `${key} (features/${file})`)).toEqual([]);
});

test.each(translations)('the catalogue "%s" has its texts, with all that is filled in', language => {
    expect(faultsOf(language)).toEqual([]);
});
