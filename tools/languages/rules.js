/** What a translated catalogue has to hold, read from `lang/rules.json`. */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';

import { root } from '../build/paths.js';

const read = name => JSON.parse(readFileSync(join(root, 'lang', `${name}.json`), 'utf8'));
const rules = read('rules');

export const translations = Object.keys(rules.texts);

/** A catalogue's texts by their whole keys, in its order. */
export function readTexts(language) {
    const flatten = (group, path) =>
        Object.entries(group).flatMap(([name, value]) =>
            typeof value === 'string' ? [[path + name, value]] : flatten(value, `${path}${name}.`)
        );

    return new Map(flatten(read(language), ''));
}

/** The keys that a language translates, and those it may. */
export function keysOf(language) {
    const english = new Set(
        rules.english.flatMap(({ keys, languages }) => (languages.split(' ').includes(language) ? keys.split(' ') : []))
    );
    const onPhone = new Set(rules.onPhone.split(' '));
    const all = [...readTexts('en').keys()];
    const last = rules.translatedUpTo[language];
    const end = last ? all.indexOf(last) : all.length;
    const allowed = all.filter(key => !english.has(key));

    return {
        allowed: new Set(allowed),
        wanted: allowed.filter(key => (onPhone.has(key) || all.indexOf(key) <= end) && !rules.optional.includes(key))
    };
}

const REFERENCES = { L: '$t(lockRoomPassword)', U: '$t(lockRoomPasswordUppercase)' };

const find = (text, pattern) => (text.match(pattern) ?? []).map(part => part.replaceAll(' ', '')).sort();

/** What stands in a text besides its words. */
function partsOf(text) {
    return {
        placeholders: find(text, /\{\{.*?\}\}/g),
        references: find(text, /\$t\(\w+\)/g),
        tags: find(text, /<[^>]+>/g),
        lineBreaks: text.split('\n').length - 1
    };
}

/** The parts that a translation of this text has: those of the English one, but for what the rules say. */
function expectedParts(language, key, english) {
    const { lineBreaks, references, withoutPlaceholder = {}, withoutTags = [] } = rules.texts[language];
    const parts = partsOf(english);
    const dropped = withoutPlaceholder[key];

    if (withoutTags.some(pattern => (pattern.endsWith('*') ? key.startsWith(pattern.slice(0, -1)) : key === pattern))) {
        parts.placeholders = find(english.replaceAll(/<[^>]+>/g, ''), /\{\{.*?\}\}/g);
        parts.tags = [];
    }
    if (references?.[key] !== undefined) {
        parts.references = [...references[key].replace('=', '')].map(letter => REFERENCES[letter]).sort();
    }

    return {
        ...parts,
        placeholders: parts.placeholders.filter(placeholder => placeholder !== `{{${dropped}}}`),
        lineBreaks: lineBreaks?.[key] ?? parts.lineBreaks
    };
}

/** A name in other letters at the beginning would turn such a sentence around; a mark keeps its direction. */
const lacksMark = text => text.startsWith('{{') && /[\u0600-\u06ff]/.test(text);

/** Everything that is wrong with a language's catalogue, a line each. */
export function faultsOf(language) {
    const english = readTexts('en');
    const texts = readTexts(language);
    const { allowed, wanted } = keysOf(language);
    const same = new Set(rules.texts[language].asInEnglish?.split(' '));
    const faults = wanted.filter(key => !texts.has(key)).map(key => `${key} is missing`);

    for (const [key, text] of texts) {
        if (!allowed.has(key)) {
            faults.push(`${key} is left to English`);
            continue;
        }
        const expected = JSON.stringify(expectedParts(language, key, english.get(key)));
        const found = JSON.stringify(partsOf(text));

        if (found !== expected) {
            faults.push(`${key} has ${found} in place of ${expected}`);
        }
        if (lacksMark(text)) {
            faults.push(`${key} should begin with the right-to-left mark U+200F`);
        }
        if (text === '' || (same.has(key) && text !== english.get(key))) {
            faults.push(`${key} should be ${JSON.stringify(english.get(key))}`);
        }
    }

    return faults;
}
