import { readFileSync, statSync } from 'node:fs';
import { join, relative } from 'node:path';
import { gzipSync } from 'node:zlib';
import { decode } from '@jridgewell/sourcemap-codec';

import { packageOf, sourceMap } from '../build/android.js';
import { dist, root } from '../build/paths.js';

const kilobytes = bytes => Math.round(bytes / 1024);

/** Names what a script consists of, the largest first: libraries as a whole, and the files of this repository. */
function nameParts(files) {
    const parts = new Map();
    let total = 0;

    for (const [path, size] of files) {
        const name = packageOf(path) ?? relative(root, path);

        parts.set(name, (parts.get(name) ?? 0) + size);
        total += size;
    }

    return [...parts]
        .sort(([, a], [, b]) => b - a)
        .slice(0, 5)
        .map(([name, size]) => `${name} ${Math.round((size / total) * 100)}%`)
        .join(', ');
}

/** Metro names no sizes, but its source map tells where each piece of a line comes from. */
function readSourceMap() {
    const { mappings, sources } = JSON.parse(readFileSync(sourceMap, 'utf8'));

    return decode(mappings).flatMap(line =>
        line.slice(1).map(([column], index) => {
            const [from, source] = line[index];

            return [sources[source] ?? '', column - from];
        })
    );
}

/** The scripts of the light apps, as they travel. */
export const listScripts = outputs =>
    Object.keys(outputs)
        .map(path => relative(join(dist, 'www'), join(root, path)))
        .filter(name => /^(?!\.\.|bridge-tests|foundation|.*-framework).*\.js$/.test(name))
        .map(name => ({ name, size: kilobytes(gzipSync(readFileSync(join(dist, 'www', name))).length) }));

/** The client as it lies on the phone, with what it consists of. */
export const measureBytecode = () => ({
    size: kilobytes(statSync(join(dist, 'android/index.android.hbc')).size),
    parts: nameParts(readSourceMap())
});
