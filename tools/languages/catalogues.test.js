import { expect, test } from 'vitest';

import { faultsOf, translations } from './rules.js';

test.each(translations)('the catalogue "%s" has its texts, with all that is filled in', language => {
    expect(faultsOf(language)).toEqual([]);
});
