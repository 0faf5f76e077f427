import { mkdirSync } from 'node:fs';
import { join } from 'node:path';

import { run } from '../install.js';
import { dist, root } from './paths.js';

/** Tells which module each part of the bundle comes from; of use here, not on a phone. */
export const sourceMap = join(root, '.cache/index.android.bundle.map');

/** What the host app carries: the client's bundle with its pictures and sounds, and the same as Hermes bytecode. */
export async function buildAndroid() {
    const out = join(dist, 'android');
    const bundle = join(out, 'index.android.bundle');
    const must = (command, args) => {
        if (run(command, args) !== 0) {
            throw new Error(`${command} failed`);
        }
    };

    mkdirSync(out, { recursive: true });
    must('npx', [
        ...['--no-install', 'react-native', 'bundle', '--platform', 'android', '--dev', 'false'],
        ...['--entry-file', 'index.android.js', '--bundle-output', bundle, '--assets-dest', join(out, 'res')],
        ...['--minify', 'false', '--sourcemap-output', sourceMap]
    ]);
    must(join(root, 'node_modules/hermes-compiler/hermesc/linux64-bin/hermesc'), [
        ...['-emit-binary', '-O', '-w', '-out', join(out, 'index.android.hbc'), bundle]
    ]);
}
