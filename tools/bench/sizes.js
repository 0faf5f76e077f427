import { existsSync, readFileSync, statSync } from 'node:fs';
import { join, relative } from 'node:path';
import { gzipSync } from 'node:zlib';
import { decode } from '@jridgewell/sourcemap-codec';

import { packageOf, sourceMap } from '../build/android.js';
import { dist, root } from '../build/paths.js';

const kilobytes = bytes => Math.round(bytes / 1024);

/** Names what a script consists of, the largest first: libraries as a whole, and files of ours. */
function nameParts(files) {
    const parts = new Map();
    let total = 0;

    for (const [path, size] of files) {
        const name = packageOf(path) ?? relative(root, join(root, path));

        parts.set(name, (parts.get(name) ?? 0) + size);
        total += size;
    }

    return [...parts]
        .sort(([, a], [, b]) => b - a)
        .slice(0, 6)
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

/** The scripts that phones load: each light app's as it travels, the client's as it lies on the phone. */
export function listSizes(outputs) {
    const sizes = Object.entries(outputs)
        .filter(([path]) => /^dist\/www\/(?!bridge-tests|foundation).*\.js$/.test(path))
        .map(([path, { inputs }]) => ({
            name: relative('dist/www', path),
            size: kilobytes(gzipSync(readFileSync(join(root, path))).length),
            parts: nameParts(Object.entries(inputs).map(([file, { bytesInOutput }]) => [file, bytesInOutput]))
        }));
    const bytecode = join(dist, 'android/index.android.hbc');

    if (existsSync(bytecode) && existsSync(sourceMap)) {
        sizes.push({
            name: 'the client, as bytecode',
            size: kilobytes(statSync(bytecode).size),
            parts: nameParts(readSourceMap())
        });
    }

    return sizes;
}
