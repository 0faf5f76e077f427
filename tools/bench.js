/**
 * Prints how fast the system is, as ratios: each cost is measured beside what it stands against, in turn and on the same
 * machine, so the numbers mean the same everywhere. `npm run bench -- --quick` takes the phone's bytecode as it was built last.
 */
import { install } from './install.js';

install();

const { existsSync } = await import('node:fs');
const { join } = await import('node:path');
const { build: bundle } = await import('esbuild');
const { buildAndroid } = await import('./build/android.js');
const { build } = await import('./build/index.js');
const { dist, root } = await import('./build/paths.js');
const { openBrowser } = await import('./bench/browser.js');
const { openSite } = await import('./bench/site.js');
const { listSizes } = await import('./bench/sizes.js');

const ROUNDS = 15;
const TIME_LIMIT = 40_000;

const median = values => values.sort((a, b) => a - b)[values.length >> 1];

/** Prints a line as soon as it is known. */
function print(what, measured, against, goal) {
    const ratio = (measured / against).toFixed(2);
    const times = `${measured.toPrecision(3)} ms against ${against.toPrecision(3)} ms`;

    console.log(`${what.padEnd(66)}${ratio.padStart(6)}   (${times}; goal: under ${goal})`);
}

/** Measures both in turn, so that whatever else the machine does weighs on both. */
async function compare(what, measure, measureOther, goal) {
    const times = [[], []];
    const end = Date.now() + TIME_LIMIT;

    for (let round = 0; round < ROUNDS && Date.now() < end; round++) {
        times[0].push(await measure());
        times[1].push(await measureOther());
    }
    print(what, median(times[0]), median(times[1]), goal);
}

/** The light apps on the phone's home screen, as far as they are built. */
async function findApps() {
    const { outputFiles } = await bundle({
        entryPoints: [join(root, 'local/phone/apps.ts')],
        bundle: true,
        format: 'esm',
        write: false
    });
    const { apps } = await import(`data:text/javascript,${encodeURIComponent(outputFiles[0].text)}`);

    return apps.filter(({ group, page }) => {
        const path = join(dist, page.replace(/[?#].*/, ''));

        return group === 'apps' && existsSync(path.endsWith('/') ? `${path}index.html` : path);
    });
}

const outputs = await build({ mode: 'production' });

if (!process.argv.includes('--quick')) {
    await buildAndroid();
}
const browser = await openBrowser();
const site = await openSite(browser);

try {
    console.log('\nRatios');
    const joins = await site.visit('/bench/joins.html');

    print('One more person in a room of 500, against one of 50', joins[500], joins[50], 1.5);
    for (const [name, path] of [
        ['an empty React Native page', '/bench/page.html'],
        ['one with an empty stack of screens', '/bench/stack.html']
    ]) {
        await compare(
            `Start of the client, against ${name}`,
            () => site.visit('/meet/'),
            () => site.visit(path),
            2
        );
    }
    for (const { name, page } of await findApps()) {
        const plain = await site.addPlainPage(page);

        await compare(
            `${name} until its content stands, against a plain page`,
            () => site.visitInPhone(page),
            () => site.visitInPhone(plain),
            1.5
        );
    }
    console.log('\nSizes in KB (a light app compressed; goal: under 80)');
    for (const { name, parts, size } of listSizes(outputs)) {
        console.log(`${String(size).padStart(6)}  ${name}\n        ${parts}`);
    }
} finally {
    await browser.close();
    await site.close();
}
process.exit();
