import { expect, test } from 'vitest';

import { faultsOf, readTexts, translations } from './rules.js';

test.each(translations)('the catalogue "%s" has its texts, with all that is filled in', language => {
    // Begun with `node tools/catalogue.js`; until then the language shows English texts.
    if (readTexts(language).size > 0) {
        expect(faultsOf(language)).toEqual([]);
    }
});
