import { setTimeout as wait } from 'node:timers/promises';

import { dist } from '../build/paths.js';
import { buildPages, PROMPT_TIMERS, plainPage, WATCH_SPLASH, watchContent, watchTap } from './pages.js';

/** Longer than this nobody waits for a page. */
const TIME_LIMIT = 20_000;

/** The built system, with pages that report how long they took. */
export async function openSite(browser) {
    const { buildServers } = await import(`${dist}/servers.js`);
    const { app } = buildServers({ dist });
    const files = await buildPages();
    /** Of the visit that runs: the page to measure, what measures it, whom it tells, and what it asked the servers for. */
    let visit = {};

    app.get('/bench/:file', ({ params: { file } }, reply) =>
        reply.type(file.endsWith('.js') ? 'text/javascript' : 'text/html').send(files[file])
    );
    app.post('/bench/result', ({ body }) => {
        visit.report?.(JSON.parse(body));

        return {};
    });
    app.addHook('onSend', async ({ url }, _reply, payload) =>
        url === visit.page?.split('#')[0] && typeof payload === 'string'
            ? payload.replace('<head>', `<head><script>${visit.script}</script>`)
            : payload
    );
    app.addHook('preHandler', async ({ headers, method, routeOptions }) => {
        // The page before may still be asking.
        const isOfVisit = headers.host?.startsWith(`visit-${visits}.`);

        if (isOfVisit && headers['sec-fetch-dest'] === 'empty' && !/^\/(bench|control)\//.test(routeOptions.url)) {
            visit.requests?.push(`${method} ${routeOptions.url}`);
        }
    });
    await app.listen({ port: 0, host: 'localhost' });
    const { port } = app.server.address();
    let visits = 0;

    /** Opens a page under a host name of its own, so that no earlier visit helps it. */
    async function open(page, script, address = page) {
        const result = new Promise(report => {
            visit = { page, report, requests: [], script };
        });
        const close = await browser.open(`http://visit-${++visits}.localhost:${port}${address}`);
        const value = await Promise.race([result, wait(TIME_LIMIT, undefined, { ref: false })]);
        const { requests } = visit;

        visit = {};
        await close();
        if (value === undefined || value.error) {
            throw new Error(`${page} did not get ready: ${value?.error ?? 'it took too long'}`);
        }

        return { value, requests };
    }
    const openInPhone = (page, script) => open(page, script, `/?user=anna&open=${encodeURIComponent(page)}`);
    const openUntil = (page, content) => openInPhone(page, watchContent(content));

    return {
        origin: `http://localhost:${port}`,
        joins: async () => (await open('/bench/joins.html', PROMPT_TIMERS)).value,
        start: async page => (await open(page, WATCH_SPLASH)).value,
        lightApp: async ({ page, content }) => (await openUntil(page, content)).value.time,

        /** Puts a plain page beside a light app. */
        async plainPage({ name, page, content, ask }) {
            const app = await openUntil(page, content);

            files['plain.html'] = plainPage(ask, app.value.text);
            const visitPlain = () => openUntil('/bench/plain.html', '#root:not(:empty)');
            const plain = await visitPlain();

            // That would flatter the app.
            const needless = plain.requests.filter(request => !app.requests.includes(request));

            if (needless.length) {
                throw new Error(`${name} has no need of ${needless}, for which its plain page asks`);
            }

            return async () => (await visitPlain()).value.time;
        },
        /** Opens a department in the address book of the organization. */
        department: async name =>
            (await openInPhone('/www/organization/#/contacts?orgcode=org-quorvane', watchTap(name, '.branch ul .row')))
                .value.time,

        close: () => app.close()
    };
}
