/*
 * Searches the source text of all features for catalogue keys and compares them with the English
 * texts and the list of translated ones. It sees only keys in single quotes with two or three
 * parts, so `t('me')` goes unnoticed.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import get from 'lodash-es/get';
import { expect, test } from 'vitest';

import en from '../../../lang/en.json';
import { onPhone } from '../../../lang/rules.json';

/** Whatever looks like a key, but for names of tests' marks, of flags and of statistics; what stands before tells more. */
const KEY =
    /(\bt\(|(?:[kK]ey|[lL]abel|[tT]itle)(?:=|: | = ))?(?<!testID(?:=|: )|Event\()'(?!\w+\.enabled')(\w+(?:\.\w+){1,2})'/g;

const root = join(__dirname, '../..');
const sources = readdirSync(root, { recursive: true, encoding: 'utf8' }).filter(
    file => /\.tsx?$/.test(file) && !/\.test\.tsx?$/.test(file)
);

/**
 * A key counts if a mark such as `t(` stands before it, or else if its first part is a top-level
 * entry of the catalogue.
 */
const wanted = sources.flatMap(file =>
    [...readFileSync(join(root, file), 'utf8').matchAll(KEY)]
        .filter(([, isText, key]) => isText || Object.hasOwn(en, key.split('.')[0]))
        .map(([, , key]) => ({ file, key }))
);
const list = (asked: typeof wanted) => asked.map(({ file, key }) => `${key} (features/${file})`);

test('the catalogue has every text that the code asks for', () => {
    // A key that leads to a group fails as well, since only a string can be shown.
    expect(list(wanted.filter(({ key }) => typeof get(en, key) !== 'string')), 'Missing in lang/en.json').toEqual([]);
});

test('every text that the code asks for is translated', () => {
    const translated = new Set(onPhone.split(' '));

    expect(list(wanted.filter(({ key }) => !translated.has(key))), 'Missing in "onPhone" of lang/rules.json').toEqual(
        []
    );
});
