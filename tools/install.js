/** Installs what the project needs when that has changed; a clone needs nothing but Node.js. */
import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { delimiter, dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';

const root = join(dirname(fileURLToPath(import.meta.url)), '..');

export function run(command, args, options = {}) {
    const { status } = spawnSync(command, args, { cwd: root, stdio: 'inherit', ...options });

    return status ?? 1;
}

/** Whether npm has put in place just what the lock file names. */
function isInstalled() {
    const installed = join(root, 'node_modules/.package-lock.json');

    if (!existsSync(installed)) {
        return false;
    }
    const packages = file => JSON.parse(readFileSync(file, 'utf8')).packages;
    const present = packages(installed);

    return Object.entries(packages(join(root, 'package-lock.json'))).every(
        ([path, wanted]) =>
            path === '' ||
            wanted.optional ||
            (present[path]?.version === wanted.version && existsSync(join(root, path)))
    );
}

export function install() {
    if (isInstalled()) {
        return;
    }
    console.log('Installing packages ...');
    // After Ctrl+C npm takes away what it has installed. Who starts again before it is done would lose packages by that.
    const waitForNpm = () => undefined;

    process.on('SIGINT', waitForNpm);
    if (run('npm', ['ci', '--include=dev', '--no-audit', '--no-fund', '--loglevel=error']) !== 0) {
        process.exit(1);
    }
    process.off('SIGINT', waitForNpm);
}

const onPath = name =>
    (process.env.PATH ?? '')
        .split(delimiter)
        .map(folder => join(folder, name))
        .find(existsSync);

/** The browser for tests: the one that BROWSER_PATH names, one on the path, or else one that is installed now. */
export function findBrowser() {
    const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'microsoft-edge'];
    const found = () => process.env.BROWSER_PATH ?? names.map(onPath).find(Boolean);

    if (found()) {
        return found();
    }
    console.log('Looking for Chromium ...');
    if (process.getuid?.() === 0 && onPath('apt-get')) {
        const env = { ...process.env, DEBIAN_FRONTEND: 'noninteractive' };

        run('apt-get', ['update', '-qq'], { env });
        run('apt-get', ['install', '-y', '-qq', 'chromium', 'fonts-noto-cjk'], { env });
        if (found()) {
            return found();
        }
    }
    if (run('npx', ['playwright-core', 'install', 'chromium-headless-shell'], { stdio: 'ignore' }) === 0) {
        // playwright-core finds its own download without a path.
        return undefined;
    }
    console.error('No Chromium: install one, or name it in BROWSER_PATH');
    process.exit(1);
}
