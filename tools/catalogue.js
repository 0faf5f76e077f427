/**
 * Begins or completes a language's catalogue: `node tools/catalogue.js de` gives `lang/de.json` all its keys in their
 * order, with the English text wherever there is no translation yet, and prints what is wrong. With `--english` it also
 * lists the texts that are the same as in English.
 */
import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import set from 'lodash-es/set.js';

import { root } from './build/paths.js';
import { faultsOf, keysOf, readTexts, translations } from './languages/rules.js';

const [language, option] = process.argv.slice(2);

if (!translations.includes(language)) {
    console.error(`Name one of ${translations.join(', ')}`);
    process.exit(1);
}
const english = readTexts('en');
const texts = readTexts(language);
const { wanted } = keysOf(language);
const catalogue = {};

for (const key of english.keys()) {
    if (texts.has(key) || wanted.includes(key)) {
        set(catalogue, key, texts.get(key) ?? english.get(key));
    }
}
writeFileSync(join(root, 'lang', `${language}.json`), `${JSON.stringify(catalogue, null, 4)}\n`);

const untouched = wanted.filter(key => !texts.has(key) || texts.get(key) === english.get(key));

console.log(faultsOf(language).join('\n'));
console.log(`${untouched.length} of ${wanted.length} texts are as in English`);
if (option === '--english') {
    console.log(untouched.join('\n'));
}
