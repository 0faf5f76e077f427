import { cpSync, existsSync, mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';

import { dist, root } from './paths.js';

const filesBelow = (folder, test) => readdirSync(folder, { recursive: true }).filter(name => test.test(name));

/** Every HTML file below `from`, with the source files that its script elements name. */
export function findPages(from) {
    const base = join(root, from);

    return filesBelow(base, /\.html$/).map(name => {
        const html = readFileSync(join(base, name), 'utf8');
        const scripts = [...html.matchAll(/<script src="([^":]+\.tsx?)"><\/script>/g)].map(match => match[1]);

        return { name, html, sources: scripts.map(source => join(dirname(join(base, name)), source)) };
    });
}

/**
 * Writes the pages beside their built scripts. The scripts are classic ones at the end of the body, because web views
 * refuse module scripts on local files.
 */
export function writePages(from, to) {
    for (const { name, html } of findPages(from)) {
        const target = join(dist, to, name);
        let styles = '';
        const page = html.replace(/<script src="([^":]+)\.tsx?"><\/script>/g, (_, path) => {
            if (existsSync(join(dirname(target), `${path}.css`))) {
                styles += `<link rel="stylesheet" href="${path}.css">\n`;
            }

            return `<script src="${path}.js"></script>`;
        });

        mkdirSync(dirname(target), { recursive: true });
        writeFileSync(target, page.replace('</head>', `${styles}</head>`));
    }
}

/** Files that pages load by a fixed address: everything in folders named `static`. */
export function copyStatic(from, to) {
    for (const folder of filesBelow(join(root, from), /(^|\/)static$/)) {
        cpSync(join(root, from, folder), join(dist, to, folder), { recursive: true });
    }
}
