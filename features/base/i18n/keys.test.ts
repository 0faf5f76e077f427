import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import get from 'lodash-es/get';
import { expect, test } from 'vitest';

import en from '../../../lang/en.json';

/** Whatever looks like a key, but for names of tests' marks, of flags and of statistics; what stands before tells more. */
const KEY =
    /(\bt\(|(?:[kK]ey|[lL]abel|[tT]itle)(?:=|: | = ))?(?<!testID(?:=|: )|Event\()'(?!\w+\.enabled')(\w+(?:\.\w+){1,2})'/g;

const root = join(__dirname, '../..');
const sources = readdirSync(root, { recursive: true, encoding: 'utf8' }).filter(
    file => /\.tsx?$/.test(file) && !/\.test\.tsx?$/.test(file)
);

test('the catalogue has every text that the code asks for', () => {
    const missing = sources.flatMap(file =>
        [...readFileSync(join(root, file), 'utf8').matchAll(KEY)]
            .filter(([, isText, key]) => isText || Object.hasOwn(en, key.split('.')[0]))
            .filter(([, , key]) => typeof get(en, key) !== 'string')
            .map(([, , key]) => `${key} (features/${file})`)
    );

    expect(missing, 'Missing in lang/en.json').toEqual([]);
});
