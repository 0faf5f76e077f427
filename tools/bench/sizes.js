import { existsSync, readFileSync, statSync } from 'node:fs';
import { join, relative } from 'node:path';
import { gzipSync } from 'node:zlib';

import { dist, root } from '../build/paths.js';

const kilobytes = bytes => Math.round(bytes / 1024);

/** A library as a whole, or a file of ours. */
const moduleOf = path => /.*node_modules\/((?:@[^/]+\/)?[^/]+)/.exec(path)?.[1] ?? path;

/** What a script consists of, the largest first. */
function nameParts({ bytes, inputs }) {
    const parts = new Map();

    for (const [path, { bytesInOutput }] of Object.entries(inputs)) {
        parts.set(moduleOf(path), (parts.get(moduleOf(path)) ?? 0) + bytesInOutput);
    }

    return [...parts]
        .sort(([, a], [, b]) => b - a)
        .slice(0, 6)
        .map(([name, size]) => `${name} ${Math.round((size / bytes) * 100)}%`)
        .join(', ');
}

/** The scripts that phones load: each light app's as it travels, the client's as it lies on the phone. */
export function listSizes(outputs) {
    const scripts = Object.entries(outputs).filter(([path]) => path.endsWith('.js'));
    const apps = scripts
        .filter(([path]) => /^dist\/www\/(?!bridge-tests|foundation)/.test(path))
        .map(([path, output]) => ({
            name: relative('dist/www', path),
            size: kilobytes(gzipSync(readFileSync(join(root, path))).length),
            parts: nameParts(output)
        }));
    const bytecode = join(dist, 'android/index.android.hbc');
    const client = scripts.find(([path]) => path === 'dist/meet/client.js');

    return [
        ...apps,
        {
            name: 'the client, as bytecode',
            size: existsSync(bytecode) ? kilobytes(statSync(bytecode).size) : '-',
            // Metro names no sizes, but the browser's build holds the same modules.
            parts: client ? nameParts(client[1]) : ''
        }
    ];
}
