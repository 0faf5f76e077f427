/*
 * Holds a row of meetings in one page of a fresh browser and returns how many nodes and listeners
 * each adds on average. It counts once after the warm-up and once at the end, and divides the
 * growth by the meetings between.
 */
import { chromium } from 'playwright-core';

import { findBrowser } from '../install.js';

const MEETINGS = 20;
/** The first meetings also load what all share. */
const WARM_UP = 2;

/** What a meeting leaves behind in the browser when the next one begins. */
export async function measureMeetings(origin) {
    const browser = await chromium.launch({
        executablePath: findBrowser(),
        args: ['--no-sandbox', '--use-fake-device-for-media-stream', '--use-fake-ui-for-media-stream']
    });

    try {
        const page = await browser.newPage({ hasTouch: true, isMobile: true, viewport: { height: 640, width: 360 } });
        const inspector = await page.context().newCDPSession(page);
        const props = {
            flags: { 'prejoinpage.enabled': false, 'toolbox.alwaysVisible': true, 'welcomepage.enabled': true },
            userInfo: { displayName: 'Anna', serverURL: `${origin}/meeting/` }
        };
        const room = page.getByTestId('welcomepage.roomname');
        const count = async () => {
            // Collecting first leaves out what is merely waiting to be freed.
            await inspector.send('HeapProfiler.collectGarbage');
            const { metrics } = await inspector.send('Performance.getMetrics');
            const get = name => metrics.find(metric => metric.name === name).value;

            return { listeners: get('JSEventListeners'), nodes: get('Nodes') };
        };
        let first;

        await inspector.send('Performance.enable');
        await page.goto(`${origin}/meet/index.html#${encodeURIComponent(JSON.stringify(props))}`);
        for (let meeting = 0; meeting < MEETINGS; meeting++) {
            await room.fill(`bench-of-a-meeting-${meeting}`);
            await room.press('Enter');
            await page.getByTestId('toolbar.hangupMenu').tap();
            await page.getByTestId('toolbar.leaveConference').tap();
            // The welcome page must be back before counting, or the meeting would still be partly
            // there.
            await room.waitFor();
            if (meeting === WARM_UP - 1) {
                first = await count();
            }
        }
        const last = await count();

        // With 5,000 nodes after the second meeting and 5,900 after the twentieth, this gives 900
        // / 18 = 50. `MEETINGS` must exceed `WARM_UP`, and `WARM_UP` be at least 1, or `first` is
        // never set.
        return Object.fromEntries(
            Object.entries(last).map(([name, value]) => [
                name,
                Math.round((value - first[name]) / (MEETINGS - WARM_UP))
            ])
        );
    } finally {
        await browser.close();
    }
}
