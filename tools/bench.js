/**
 * Prints how fast the system is, as ratios: each cost is measured beside what it stands against, in turn and on the same
 * machine, so the numbers mean the same everywhere. `npm run bench -- --quick` leaves out the phone's bytecode.
 */
import { install } from './install.js';

install();
// What `npm start` serves stays as it is.
process.env.DIST = '.cache/bench';

const { buildAndroid } = await import('./build/android.js');
const { build } = await import('./build/index.js');
const { openBrowser } = await import('./bench/browser.js');
const { lightApps } = await import('./bench/lightApps.js');
const { measureMeetings } = await import('./bench/memory.js');
const { openSite } = await import('./bench/site.js');
const { listScripts, measureBytecode } = await import('./bench/sizes.js');

const ROUNDS = 15;
const TIME_LIMIT = 40_000;

/** Of all rounds a good one counts: the machine has other things to do as well. */
const good = values => values.sort((a, b) => a - b)[values.length >> 2];

const print = (what, measured, goal, details) =>
    console.log([what.padEnd(60), String(measured).padStart(6), goal.padEnd(6), details].join('  '));

const printRatio = (what, measured, against, goal) =>
    print(
        what,
        (measured / against).toFixed(2),
        `< ${goal}`,
        `${measured.toPrecision(3)} ms against ${against.toPrecision(3)} ms`
    );

/** Measures both in turn, so that whatever else the machine does weighs on both. */
async function compare(what, measure, measureOther, goal) {
    const times = [[], []];
    const end = Date.now() + TIME_LIMIT;

    for (let round = 0; round < ROUNDS && Date.now() < end; round++) {
        times[0].push(await measure());
        times[1].push(await measureOther());
    }
    printRatio(what, good(times[0]), good(times[1]), goal);
}

const outputs = await build();

const isQuick = process.argv.includes('--quick');

if (!isQuick) {
    await buildAndroid();
}
const browser = await openBrowser();
const site = await openSite(browser);

try {
    print('\nTimes as ratios', '', 'goal', '');
    const joins = await site.joins();

    printRatio('One more person in a room of 500, against one of 50', joins[500], joins[50], 1.5);
    for (const [name, page] of [
        ['an empty React Native page', '/bench/page.html'],
        ['one with an empty stack of screens', '/bench/stack.html']
    ]) {
        await compare(
            `Start of the client, against ${name}`,
            () => site.start('/meet/'),
            () => site.start(page),
            2
        );
    }
    for (const app of lightApps) {
        await compare(`${app.name}, against a plain page`, () => site.lightApp(app), await site.plainPage(app), 1.5);
    }
    await compare(
        'Opening a department of 5,000 members, against one of 50',
        () => site.department('客户服务中心'),
        () => site.department('上海分公司'),
        1.5
    );
    const { listeners, nodes } = await measureMeetings(site.origin);

    print('\nMemory', '', 'goal', '');
    print('Nodes that a meeting leaves behind', nodes, '< 50', `and ${listeners} listeners`);
    print('\nSizes in KB', '', 'goal', '');
    for (const { name, size } of listScripts(outputs)) {
        print(`${name}, compressed`, size, '< 80', '');
    }
    if (!isQuick) {
        const { parts, size } = measureBytecode();

        print('The client, as the phone loads it', size, '', parts);
    }
} finally {
    await browser.close();
    await site.close();
}
process.exit();
