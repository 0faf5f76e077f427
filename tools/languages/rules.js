/** What a translated catalogue has to hold, read from `lang/rules.json`. */
import { readdirSync, readFileSync } from 'node:fs';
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

const settled = Object.keys(rules.leftToEnglish);

/** Newer than the rules: each language may translate it. */
export const isNew = key => !settled.includes(key);

/** The keys that a language may translate, and those that it has to. */
export function keysOf(language) {
    const isLeft = key => rules.leftToEnglish[key].split(' ').includes(language);
    const groupOf = key => key.slice(0, key.lastIndexOf('.') + 1);
    const translatedGroups = new Set(settled.filter(key => !isLeft(key)).map(groupOf));
    const leftGroups = new Set(settled.map(groupOf).filter(group => !translatedGroups.has(group)));
    const [last, ...later] = (rules.translatedUpTo[language] ?? settled.at(-1)).split(' ');

    return {
        // Among English texts a new one stays English too.
        allowed: [...readTexts('en').keys()].filter(key => (isNew(key) ? !leftGroups.has(groupOf(key)) : !isLeft(key))),
        // Other texts are built with the words for password.
        wanted: [
            ...settled.slice(0, settled.indexOf(last) + 1),
            ...later,
            'lockRoomPassword',
            'lockRoomPasswordUppercase'
        ].filter(key => !isLeft(key) && !rules.optional.includes(key))
    };
}

/** Whatever looks like a key, but for names of tests' marks, of flags and of statistics; what stands before tells more. */
const KEY =
    /(\bt\(|(?:[kK]ey|[lL]abel|[tT]itle)(?:=|: | = ))?(?<!testID(?:=|: )|Event\()'(?!\w+\.enabled')(\w+(?:\.\w+){1,2})'/g;

/** The texts that the client's code asks for by their whole keys, with the file. */
export function findAskedTexts() {
    const features = join(root, 'features');
    const groups = read('en');

    return readdirSync(features, { recursive: true, encoding: 'utf8' })
        .filter(file => /\.tsx?$/.test(file) && !/\.test\.tsx?$/.test(file))
        .flatMap(file =>
            [...readFileSync(join(features, file), 'utf8').matchAll(KEY)]
                .filter(([, isText, key]) => isText || Object.hasOwn(groups, key.split('.')[0]))
                .map(([, , key]) => ({ file, key }))
        );
}

const REFERENCES = { L: '$t(lockRoomPassword)', U: '$t(lockRoomPasswordUppercase)' };

const find = (text, pattern) => (text.match(pattern) ?? []).map(part => part.replaceAll(' ', '')).sort();

/** What stands in a text besides its words. */
function partsOf(text) {
    return {
        placeholders: find(text, /\{\{.*?\}\}/g),
        references: find(text, /\$t\(\w+\)/g),
        tags: find(text, /<[^>]+>/g),
        lineBreaks: (text.match(/\n+/g) ?? []).map(run => run.length)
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
        if (!allowed.includes(key)) {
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
