import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';

import { run } from '../install.js';
import { dist, root } from './paths.js';

/** Tells which module each part of the bundle comes from; of use here, not on a phone. */
export const sourceMap = join(root, '.cache/index.android.bundle.map');

/** The package that a file belongs to; nothing for one of this repository. */
export const packageOf = path => /.*node_modules\/((?:@[^/]+\/)?[^/]+)/.exec(path)?.[1];

const compilers = { darwin: 'osx-bin/hermesc', linux: 'linux64-bin/hermesc', win32: 'win64-bin/hermesc.exe' };

/** The packages in the bundle that have a native part, with their versions: the host app must link the same. */
function findNativePackages() {
    const { sources } = JSON.parse(readFileSync(sourceMap, 'utf8'));
    const names = sources.flatMap(source => packageOf(source) ?? []);
    const folder = name => join(root, 'node_modules', name);

    return Object.fromEntries(
        [...new Set(names)]
            .filter(name => name === 'react-native' || existsSync(join(folder(name), 'android')))
            .sort()
            .map(name => [name, JSON.parse(readFileSync(join(folder(name), 'package.json'), 'utf8')).version])
    );
}

/** What the host app carries: the client's bundle with its pictures and sounds, and the same as Hermes bytecode. */
export async function buildAndroid() {
    const out = join(dist, 'android');
    const bundle = join(out, 'index.android.bundle');
    const must = (command, args, options) => {
        if (run(command, args, options) !== 0) {
            throw new Error(`${command} failed`);
        }
    };

    mkdirSync(out, { recursive: true });
    mkdirSync(dirname(sourceMap), { recursive: true });
    must(
        'npx',
        [
            ...['--no-install', 'react-native', 'bundle', '--platform', 'android', '--dev', 'false'],
            ...['--entry-file', 'index.android.js', '--bundle-output', bundle, '--assets-dest', join(out, 'res')],
            ...['--minify', 'false', '--sourcemap-output', sourceMap]
        ],
        // Its many greetings say nothing; what goes wrong it says elsewhere.
        { stdio: ['ignore', 'ignore', 'inherit'] }
    );
    must('node', [join(root, 'tools/build/startBundle.js'), bundle]);
    writeFileSync(join(out, 'native-packages.json'), `${JSON.stringify(findNativePackages(), null, 4)}\n`);
    must(join(root, 'node_modules/hermes-compiler/hermesc', compilers[process.platform]), [
        ...['-emit-binary', '-O', '-w', '-out', join(out, 'index.android.hbc'), bundle]
    ]);
}
