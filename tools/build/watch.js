/** Builds again at each change what the change concerns. */
import { readdirSync, statSync, watch as watchFolder } from 'node:fs';
import { join, relative } from 'node:path';
import { build } from 'esbuild';

import { parts } from './index.js';
import { root } from './paths.js';

const FOLDERS = ['features', 'lang', 'local', 'packages', 'www'];

/** What a part takes beside the scripts and styles that esbuild knows of. */
const ASSETS = {
    www: /^www\/.*(\.html$|\/static\/)/,
    phone: /^(www|local\/phone)\/.*\.html$|^local\/phone\/static\//,
    host: /^local\/phone\/host\/skin\//,
    meet: /^local\/phone\/meeting\/index\.htm$/
};

/** Editors save in several steps. */
const PAUSE_MS = 20;

const isFolder = path => statSync(path, { throwIfNoEntry: false })?.isDirectory();

/** Folder by folder, because Node's own recursive watching loses each file that an editor replaces when it saves. */
export function follow(folder, hear) {
    watchFolder(folder, (event, name) => {
        const path = join(folder, name);

        if (event === 'rename' && isFolder(path)) {
            follow(path, hear);
            // These came before anybody listened.
            for (const inner of readdirSync(path, { recursive: true })) {
                hear(join(path, inner));
            }
        }
        hear(path);
    }).on('error', () => undefined);

    for (const name of readdirSync(folder)) {
        const path = join(folder, name);

        if (isFolder(path) && name !== 'node_modules') {
            follow(path, hear);
        }
    }
}

/** Resolves after the first build. `onBuilt` gets the names of the parts that are new. */
export async function watch(onBuilt) {
    const sources = {};
    const changed = new Set();
    let busy = true;

    async function make(names) {
        const options = parts('development');
        const made = await Promise.all(
            names.map(async name => {
                try {
                    const { metafile } = await build({ ...options[name], absWorkingDir: root, metafile: true });

                    sources[name] = metafile.inputs;

                    return name;
                } catch {
                    // esbuild has said why. Any change may mend it.
                    sources[name] = undefined;
                }
            })
        );

        await onBuilt(made.filter(Boolean));
    }

    async function catchUp() {
        if (busy) {
            return;
        }
        busy = true;
        while (changed.size) {
            const files = [...changed];

            changed.clear();
            const concerned = Object.keys(parts('development')).filter(
                name => !sources[name] || files.some(file => sources[name][file] || ASSETS[name]?.test(file))
            );

            if (concerned.length) {
                await make(concerned);
            }
        }
        busy = false;
    }

    for (const folder of FOLDERS) {
        follow(join(root, folder), path => {
            changed.add(relative(root, path));
            setTimeout(catchUp, PAUSE_MS);
        });
    }
    await make(Object.keys(parts('development')));
    busy = false;
    await catchUp();
}
