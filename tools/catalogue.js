/**
 * What the translations lack: `node tools/catalogue.js` lists the texts that each language still shows in English.
 * `node tools/catalogue.js de` gives them with their English words, brings `lang/de.json` into the order of `lang/en.json`
 * and prints what is wrong in it.
 */
import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import set from 'lodash-es/set.js';

import { root } from './build/paths.js';
import { faultsOf, findAskedTexts, isNew, keysOf, readTexts, translations } from './languages/rules.js';

const [language] = process.argv.slice(2);
const english = readTexts('en');
const asked = new Set(findAskedTexts().map(({ key }) => key));

/** What a language should hold and doesn't; of the older texts after its settled ones only those that the client shows. */
function findLacking(language) {
    const texts = readTexts(language);
    const { allowed, wanted } = keysOf(language);

    return allowed.filter(key => !texts.has(key) && (isNew(key) || asked.has(key) || wanted.includes(key)));
}

if (!language) {
    for (const translation of translations) {
        console.log([`${translation}:`, ...findLacking(translation)].join(' '));
    }
} else if (translations.includes(language)) {
    const texts = readTexts(language);
    const catalogue = {};

    for (const key of english.keys()) {
        if (texts.has(key)) {
            set(catalogue, key, texts.get(key));
        }
    }
    writeFileSync(join(root, 'lang', `${language}.json`), `${JSON.stringify(catalogue, null, 4)}\n`);

    for (const key of findLacking(language)) {
        console.log(`${key}: ${JSON.stringify(english.get(key))}`);
    }
    for (const fault of faultsOf(language)) {
        console.log(fault);
    }
} else {
    console.error(`Name one of ${translations.join(', ')}`);
    process.exit(1);
}
