import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdtempSync, readFileSync } from 'node:fs';
import { rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import { chromium } from 'playwright-core';

import { findBrowser } from '../install.js';

/**
 * A browser whose pages nobody watches. With a debugger attached, as test libraries do it, Chromium reads a large script
 * twice as soon as that makes an error object while it starts, and that alone would double the client's time.
 */
export async function openBrowser() {
    const profile = mkdtempSync(join(tmpdir(), 'bench-'));
    const options = ['--headless=new', '--no-sandbox', '--window-size=390,844', '--remote-debugging-port=0'];
    const browser = spawn(
        findBrowser() ?? chromium.executablePath(),
        [...options, `--user-data-dir=${profile}`, 'about:blank'],
        { stdio: 'ignore' }
    );
    const readPort = () => {
        try {
            return readFileSync(join(profile, 'DevToolsActivePort'), 'utf8').split('\n')[0];
        } catch {
            return undefined;
        }
    };

    for (let tries = 0; tries < 100 && !readPort(); tries++) {
        await wait(100);
    }
    const ask = (path, method = 'GET') => fetch(`http://127.0.0.1:${readPort()}/json/${path}`, { method });

    return {
        /** Opens a page and returns what closes it. */
        async open(url) {
            const { id } = await (await ask(`new?${encodeURIComponent(url)}`, 'PUT')).json();

            return () => ask(`close/${id}`);
        },
        async close() {
            browser.kill();
            await once(browser, 'exit');
            // Its helpers write on for a moment.
            await rm(profile, { recursive: true, force: true, maxRetries: 10, retryDelay: 100 });
        }
    };
}
