import { existsSync } from 'node:fs';
import { type BrowserContextOptions, chromium } from 'playwright-core';

import { startServers } from '../local/servers/main';

/** What `tools/test/journeySetup.js` has built. */
export const dist = process.env.DIST!;

/**
 * Two people in one room need a camera and a microphone each, nobody to ask for permission, and a way to each other
 * where there is no network; videos play at once.
 */
const MEDIA = [
    '--allow-loopback-in-peer-connection',
    '--autoplay-policy=no-user-gesture-required',
    '--use-fake-device-for-media-stream',
    '--use-fake-ui-for-media-stream'
];

/** A browser and all servers; a test closes both at its end. */
export async function startSurroundings() {
    const servers = await startServers({ port: 0, dist });
    const browser = await chromium.launch({
        // `npm test` names the browser; without a name the library takes its own download.
        executablePath: process.env.BROWSER_PATH ?? ['/usr/bin/chromium'].find(existsSync),
        args: ['--no-sandbox', ...MEDIA]
    });

    return {
        /** A page of its own, as on another phone. Waiting ends late: a busy machine needs many times what a phone does. */
        async openPage(options?: BrowserContextOptions) {
            const page = await browser.newPage({ viewport: { width: 390, height: 844 }, ...options });

            page.setDefaultTimeout(60_000);

            return page;
        },
        url: servers.url,
        switches: servers.switches,
        async close() {
            await browser.close();
            await servers.close();
        }
    };
}

export type Surroundings = Awaited<ReturnType<typeof startSurroundings>>;
