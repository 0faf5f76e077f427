/** Type check, lint and all tests: `npm test`, or `npm test -- PATH` for some of them. */
import { findBrowser, install, run } from './install.js';

// Has to come first: the steps below run installed packages, and so may the search for a browser.
install();

const browser = findBrowser();
/**
 * Paths reach vitest alone; type check and lint cover everything even then.
 */
const only = process.argv.slice(2);
const steps = [
    ['tsc', '--noEmit', '-p', 'tsconfig.json'],
    ['tsc', '--noEmit', '-p', 'www'],
    ['tsc', '--noEmit', '-p', 'local'],
    ['biome', 'check', '--diagnostic-level=warn', '--error-on-warnings'],
    ['vitest', 'run', ...only]
];
/**
 * A failed step does not stop the later ones, so one run tells everything.
 */
const failed = [];

for (const step of steps) {
    console.log(`\n> ${step.join(' ')}`);
    // Without a path the variable is not added, and playwright-core looks for its own download.
    const env = { ...process.env, ...(browser ? { BROWSER_PATH: browser } : {}) };

    if (run('npx', ['--no-install', ...step], { env }) !== 0) {
        failed.push(step.join(' '));
    }
}
if (failed.length) {
    console.log(`\nFailed: ${failed.join('; ')}`);
    if (failed.some(step => step.startsWith('biome'))) {
        console.log('"npx biome check --write" mends most of what biome says.');
    }
    process.exit(1);
}
