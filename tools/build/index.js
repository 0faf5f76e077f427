/** Builds everything that a browser can run: the light apps, the meeting client, the phone around them, the servers. */
import { copyFileSync, cpSync } from 'node:fs';
import { join } from 'node:path';
import { build as bundle } from 'esbuild';

import { clientDefines, clientOptions, languagesApart, nativeVersions } from './client.js';
import { copyStatic, findPages, writePages } from './pages.js';
import { dist, root } from './paths.js';

const pictures = { '.png': 'file', '.jpg': 'file', '.svg': 'file', '.mp3': 'file', '.mp4': 'file' };

const afterBuild = action => ({
    name: 'after-build',
    setup: build => build.onEnd(result => (result.errors.length ? undefined : action()))
});

/** One classic script and one style sheet for each page, runnable from a local file. */
function pageOptions(from, to, mode) {
    return {
        entryPoints: [...new Set(findPages(from).flatMap(page => page.sources))],
        outbase: join(root, from),
        outdir: join(dist, to),
        bundle: true,
        format: 'iife',
        // The oldest web view that pages run in. `lib` in `www/tsconfig.json` and `tests/oldWebView.ts` fit it.
        target: ['es2018', 'chrome70'],
        inject: [join(root, 'tools/build/oldWebViews.js')],
        jsx: 'automatic',
        jsxImportSource: 'preact',
        minify: mode === 'production',
        sourcemap: mode !== 'production',
        charset: 'utf8',
        loader: { ...pictures, '.txt': 'text' },
        assetNames: '[dir]/[name]-[hash]',
        define: {
            'process.env.NODE_ENV': JSON.stringify(mode),
            // The phone's home screen shows the apps that there are.
            BUILT_PAGES: JSON.stringify(findPages('www').map(({ name }) => name))
        },
        logLevel: 'warning',
        plugins: [
            afterBuild(() => {
                writePages(from, to);
                copyStatic(from, to);
            })
        ]
    };
}

/** The options of every part by its name. */
export function parts(mode) {
    return {
        www: pageOptions('www', 'www', mode),
        phone: pageOptions('local/phone', 'phone', mode),
        host: {
            entryPoints: [join(root, 'local/phone/host/quorvane.ts')],
            outfile: join(dist, 'host/www/quorvane.js'),
            bundle: true,
            format: 'iife',
            target: 'es2018',
            charset: 'utf8',
            logLevel: 'warning',
            plugins: [
                afterBuild(() =>
                    cpSync(join(root, 'local/phone/host/skin'), join(dist, 'host/skin'), { recursive: true })
                )
            ]
        },
        meet: {
            ...clientOptions,
            entryPoints: [join(root, 'local/phone/meeting/index.tsx')],
            outfile: join(dist, 'meet/client.js'),
            format: 'iife',
            minify: mode === 'production',
            sourcemap: mode !== 'production',
            define: clientDefines(mode),
            plugins: [
                ...(mode === 'production' ? clientOptions.plugins : [nativeVersions]),
                languagesApart,
                afterBuild(() => {
                    // As `.html` it would count as one of the phone's own pages.
                    copyFileSync(join(root, 'local/phone/meeting/index.htm'), join(dist, 'meet/index.html'));
                    cpSync(join(root, 'lang'), join(dist, 'meet/lang'), { recursive: true });
                })
            ]
        },
        servers: {
            entryPoints: [join(root, 'local/servers/main.ts')],
            outfile: join(dist, 'servers.js'),
            bundle: true,
            platform: 'node',
            format: 'esm',
            target: 'node20',
            // Libraries stay outside, the project's own packages go in.
            external: ['fastify', '@fastify/*', 'ws', 'qrcode', 'dayjs'],
            logLevel: 'warning'
        }
    };
}

/** Returns what each file of the build is made of. */
export async function build() {
    // A part that fails must not keep the others from being finished.
    const results = await Promise.allSettled(
        Object.values(parts('production')).map(options => bundle({ ...options, metafile: true }))
    );
    const failure = results.find(result => result.status === 'rejected');

    if (failure) {
        throw failure.reason;
    }

    return Object.assign({}, ...results.map(({ value }) => value.metafile.outputs));
}
