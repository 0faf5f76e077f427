/** How the meeting client and the libraries it stands on are bundled for a browser and for tests. */
import { existsSync } from 'node:fs';
import { basename, dirname, join } from 'node:path';

import { root } from './paths.js';

const surroundings = join(root, 'local/phone/react-native-web');

/** Two libraries do nothing or less in a browser, where the played phone has a back key and Google's services. */
export const nativeVersions = {
    name: 'native-versions',
    setup(build) {
        build.onResolve({ filter: /\/(GoogleSignin|errorCodes)$/ }, ({ importer, path }) =>
            importer.includes('/google-signin/') ? { path: `${join(dirname(importer), path)}.js` } : undefined
        );
        build.onResolve({ filter: /\/useBackButton(\.js)?$/ }, args => {
            const path = join(dirname(args.importer), 'useBackButton.native.js');

            return existsSync(path) ? { path } : undefined;
        });
    }
};

/** A browser would read all languages with the script, of which a phone reads one. Only English is always needed. */
export const languagesApart = {
    name: 'languages-apart',
    setup(build) {
        build.onLoad({ filter: /[\\/]lang[\\/][a-z]{2}([A-Z]{2})?\.json$/ }, ({ path }) =>
            path.endsWith('en.json')
                ? undefined
                : {
                      contents: `const request = new XMLHttpRequest();
                          request.open('GET', 'lang/${basename(path)}', false);
                          request.send();
                          module.exports = JSON.parse(request.responseText);`,
                      watchFiles: [path]
                  }
        );
    }
};

/** These libraries don't say that what nobody uses of them may be left out: a tenth of the client's script. Slow. */
const onlyUsedParts = {
    name: 'only-used-parts',
    setup(build) {
        build.onResolve({ filter: /^\./ }, async ({ importer, kind, path, pluginData, resolveDir }) => {
            if (pluginData === 'resolved' || !/\/react-native-(gesture-handler|svg)\//.test(importer)) {
                return undefined;
            }
            const found = await build.resolve(path, { importer, kind, resolveDir, pluginData: 'resolved' });

            return { ...found, sideEffects: false };
        });
    }
};

export const clientOptions = {
    bundle: true,
    target: 'es2022',
    jsx: 'automatic',
    mainFields: ['browser', 'module', 'main'],
    conditions: ['browser', 'module'],
    resolveExtensions: ['.web.tsx', '.web.ts', '.web.js', '.tsx', '.ts', '.jsx', '.js', '.json'],
    loader: {
        '.js': 'jsx',
        '.png': 'dataurl',
        '.svg': 'dataurl',
        '.mp3': 'dataurl',
        '.ttf': 'dataurl'
    },
    alias: {
        '@react-native-clipboard/clipboard': join(surroundings, 'clipboard.js'),
        '@react-native-community/slider': join(surroundings, 'slider.js'),
        'react-native': join(surroundings, 'index.js'),
        // It has entries for phones only.
        'react-native-calendar-events': join(root, 'node_modules/react-native-calendar-events/src/index.android.js'),
        'react-native-youtube-iframe': join(surroundings, 'youtube.js')
    },
    plugins: [nativeVersions, onlyUsedParts],
    logLevel: 'warning'
};

export const clientDefines = mode => ({
    'process.env.NODE_ENV': JSON.stringify(mode),
    'process.env.EXPO_OS': '"android"',
    __DEV__: String(mode !== 'production'),
    global: 'globalThis'
});
