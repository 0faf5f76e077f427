/** Installs what the project needs when that has changed; a clone needs nothing but Node.js. */
import { spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { delimiter, dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';

const root = join(dirname(fileURLToPath(import.meta.url)), '..');

export function run(command, args, options = {}) {
    const { status } = spawnSync(command, args, { cwd: root, stdio: 'inherit', ...options });

    return status ?? 1;
}

export function install() {
    const stamp = join(root, 'node_modules/.quorvane-installed');
    const wanted = createHash('sha1')
        .update(readFileSync(join(root, 'package-lock.json')))
        .digest('hex');

    if (existsSync(stamp) && readFileSync(stamp, 'utf8') === wanted) {
        return;
    }
    console.log('Installing packages ...');
    if (run('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error']) !== 0) {
        process.exit(1);
    }
    writeFileSync(stamp, wanted);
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
    if (process.getuid?.() === 0 && onPath('apt-get')) {
        console.log('Installing Chromium ...');
        const env = { ...process.env, DEBIAN_FRONTEND: 'noninteractive' };

        run('apt-get', ['update', '-qq'], { env });
        run('apt-get', ['install', '-y', '-qq', 'chromium', 'fonts-noto-cjk'], { env });

        return found();
    }
    run('npx', ['playwright-core', 'install', 'chromium-headless-shell']);

    // playwright-core finds its own download without a path.
    return undefined;
}
