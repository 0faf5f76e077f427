/**
 * The component libraries mix module forms, which test runners trip over. So each is bundled once into the cache, and
 * `vitest.config.js` points their names there.
 */
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { build } from 'esbuild';

import { clientDefines, clientOptions } from '../build/client.js';
import { root } from '../build/paths.js';

/**
 * Each name here is both bundled and redirected, so a library added to the list needs nothing more
 * in the test configuration.
 */
const LIBRARIES = [
    'react-native',
    '@react-native-async-storage/async-storage',
    '@react-native-clipboard/clipboard',
    '@react-native-community/netinfo',
    '@react-native-community/slider',
    '@react-navigation/bottom-tabs',
    '@react-navigation/elements',
    '@react-navigation/native',
    '@react-navigation/stack',
    '@sayem314/react-native-keep-awake',
    'react-native-calendar-events',
    'react-native-gesture-handler',
    'react-native-safe-area-context',
    'react-native-screens',
    'react-native-svg',
    'react-native-video',
    'react-native-youtube-iframe'
];

const STAND_INS = 'local/phone/react-native-web';
const cache = join(root, '.cache/libraries');
const fileName = library => library.replace(/^@/, '').replaceAll('/', '-');

export const libraryFiles = Object.fromEntries(LIBRARIES.map(name => [name, join(cache, `${fileName(name)}.js`)]));

/**
 * Bundles only when the hash of what goes into the bundles differs from the one in the stamp file.
 */
export async function buildLibraries() {
    const stamp = join(cache, 'stamp');
    const hash = createHash('sha1');

    // The lock file stands for the versions of the libraries. Whatever else comes to shape the
    // bundles has to be added here, or old ones stay in use.
    for (const file of [
        'package-lock.json',
        'tools/test/libraries.js',
        'tools/build/client.js',
        ...readdirSync(join(root, STAND_INS)).map(name => `${STAND_INS}/${name}`)
    ]) {
        hash.update(readFileSync(join(root, file)));
    }

    const wanted = hash.digest('hex');

    if (existsSync(stamp) && readFileSync(stamp, 'utf8') === wanted) {
        return;
    }
    // The old stamp goes too, so a build that breaks off is done again next time.
    rmSync(cache, { recursive: true, force: true });
    mkdirSync(join(cache, 'entries'), { recursive: true });

    const entryPoints = {};

    for (const name of LIBRARIES) {
        const entry = join(cache, 'entries', `${fileName(name)}.js`);

        // An export * leaves out the default, so that is passed on by itself; a library without
        // one gives all its exports instead.
        writeFileSync(
            entry,
            `import * as all from '${name}';\nexport * from '${name}';\nexport default all.default ?? all;\n`
        );
        entryPoints[fileName(name)] = entry;
    }
    // Splitting puts code that several libraries use into shared chunks, so they also share its
    // state. React stays outside, to be resolved when the tests run.
    await build({
        ...clientOptions,
        define: clientDefines('test'),
        entryPoints,
        outdir: cache,
        format: 'esm',
        splitting: true,
        external: ['react', 'react/jsx-runtime', 'react/jsx-dev-runtime', 'react-dom', 'react-dom/client'],
        logLevel: 'error'
    });
    // Written last, as it vouches for finished bundles.
    writeFileSync(stamp, wanted);
}
