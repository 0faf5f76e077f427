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

/** Editors save in several steps, and a change of branches takes folders away while it lasts. */
const QUIET_MS = 50;

const isFolder = path => statSync(path, { throwIfNoEntry: false })?.isDirectory();

/**
 * Folder by folder, because Node's own recursive watching loses each file that an editor replaces when it saves. Of a
 * new folder it also tells what came into it before anybody listened.
 */
export function follow(folder, hear, isNew = false) {
    try {
        watchFolder(folder, (event, name) => {
            const path = join(folder, name);

            if (event === 'rename' && isFolder(path)) {
                follow(path, hear, true);
            }
            hear(path);
        }).on('error', () => undefined);

        for (const name of readdirSync(folder)) {
            const path = join(folder, name);

            if (isFolder(path) && name !== 'node_modules') {
                follow(path, hear, isNew);
            }
            if (isNew) {
                hear(path);
            }
        }
    } catch (error) {
        // Some folders are gone again at once.
        if (error.code !== 'ENOENT') {
            throw error;
        }
    }
}

/** Resolves after the first build. `onBuilt` gets the names of the parts that are new. */
export async function watch(onBuilt) {
    const changed = new Set();
    let sources = {};
    let busy = true;
    let timer;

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
        if (busy || !changed.size) {
            return;
        }
        busy = true;
        const files = [...changed];

        changed.clear();
        try {
            const concerned = Object.keys(parts('development')).filter(
                name => !sources[name] || files.some(file => sources[name][file] || ASSETS[name]?.test(file))
            );

            if (concerned.length) {
                await make(concerned);
            }
        } catch (error) {
            // Such as a page that was just taken away, which is the next change: then all is built anew.
            console.error(error.message);
            sources = {};
        }
        busy = false;
        whenQuiet();
    }

    function whenQuiet() {
        clearTimeout(timer);
        timer = setTimeout(catchUp, QUIET_MS);
    }

    for (const folder of FOLDERS) {
        follow(join(root, folder), path => {
            changed.add(relative(root, path));
            whenQuiet();
        });
    }
    await make(Object.keys(parts('development')));
    busy = false;
    whenQuiet();
}
