import { setTimeout as wait } from 'node:timers/promises';
import { build } from 'esbuild';

import { clientDefines, clientOptions } from '../build/client.js';
import { dist, root } from '../build/paths.js';

/** Longer than this nobody waits for a page. */
const TIME_LIMIT = 20_000;

/** The least that React Native can draw; it takes the splash off as the client does. */
const EMPTY_PAGE = `
    import { useEffect } from 'react';
    import { AppRegistry, View } from 'react-native';

    function App() {
        useEffect(() => document.getElementById('splash').remove(), []);
        return <View />;
    }

    AppRegistry.registerComponent('App', () => App);
    AppRegistry.runApplication('App', { rootTag: document.getElementById('root') });
`;

/** The same with a stack of screens, as the client has it. */
const EMPTY_STACK = `
    import 'react-native-gesture-handler';
    import { NavigationContainer } from '@react-navigation/native';
    import { createStackNavigator } from '@react-navigation/stack';
    import { AppRegistry, View } from 'react-native';
    import { SafeAreaProvider } from 'react-native-safe-area-context';

    const Stack = createStackNavigator();
    const App = () => (
        <SafeAreaProvider>
            <NavigationContainer onReady={() => document.getElementById('splash').remove()}>
                <Stack.Navigator><Stack.Screen name='empty' component={View} /></Stack.Navigator>
            </NavigationContainer>
        </SafeAreaProvider>
    );

    AppRegistry.registerComponent('App', () => App);
    AppRegistry.runApplication('App', { rootTag: document.getElementById('root') });
`;

const MEASURE_JOINS = `
    import { measureJoins } from './features/base/participants/testing/measureJoins';

    measureJoins().then(report);
`;

const REPORT = `const report = result => fetch('/bench/result', { method: 'POST', body: JSON.stringify(result) });`;

/** Reports when the splash has gone. */
const SPLASH = `${REPORT}
    let splash;
    new MutationObserver((_, observer) => {
        splash ??= document.getElementById('splash');
        if (splash && !splash.isConnected) {
            observer.disconnect();
            report(performance.now());
        }
    }).observe(document, { childList: true, subtree: true });`;

/** Reports when the content last changed before the page came to rest. */
const CONTENT = `${REPORT}
    let changed = 0;
    new MutationObserver(() => { changed = performance.now(); })
        .observe(document, { childList: true, characterData: true, subtree: true });
    const timer = setInterval(() => {
        if (document.readyState === 'complete' && performance.now() - changed > 300) {
            clearInterval(timer);
            report(changed);
        }
    }, 100);`;

/** Browsers let timers without a delay wait as well, which is no cost of the client. */
const PROMPT_TIMERS = `${REPORT}
    const { port1, port2 } = new MessageChannel();
    const due = [];
    const later = setTimeout;
    port1.onmessage = () => due.shift()();
    window.setTimeout = (run, delay) => delay ? later(run, delay) : (due.push(run), port2.postMessage(0));`;

const page = (first, ...files) => `<!doctype html><meta charset="utf-8"><script>${first}</script>
    <div id="root"></div><div id="splash"></div>${files.map(file => `<script src="${file}"></script>`).join('')}`;

async function bundle(contents) {
    const { outputFiles } = await build({
        ...clientOptions,
        stdin: { contents, loader: 'tsx', resolveDir: root },
        define: clientDefines('production'),
        format: 'iife',
        minify: true,
        write: false
    });

    return outputFiles[0].text;
}

/** The built system, with pages that report how long they took. */
export async function openSite(browser) {
    const { buildServers } = await import('../../dist/servers.js');
    const { app } = buildServers({ dist });
    const files = {
        'page.html': page(SPLASH, 'page.js'),
        'page.js': await bundle(EMPTY_PAGE),
        'stack.html': page(SPLASH, 'stack.js'),
        'stack.js': await bundle(EMPTY_STACK),
        'joins.html': page(PROMPT_TIMERS, 'joins.js'),
        'joins.js': await bundle(MEASURE_JOINS)
    };
    let exchanges = [];
    let take;

    app.get('/bench/:file', ({ params: { file } }, reply) =>
        reply.type(file.endsWith('.js') ? 'text/javascript' : 'text/html').send(files[file])
    );
    app.post('/bench/result', ({ body }) => {
        take?.(JSON.parse(body));

        return {};
    });
    app.addHook('onSend', async (request, reply, payload) => {
        const script = request.url.startsWith('/meet/') ? SPLASH : request.url.startsWith('/www/') && CONTENT;

        return script && typeof payload === 'string' && String(reply.getHeader('content-type')).startsWith('text/html')
            ? payload.replace('<head>', `<head><script>${script}</script>`)
            : payload;
    });
    app.addHook('preHandler', async request => {
        const { 'sec-fetch-dest': purpose, referer } = request.headers;

        if (purpose === 'empty' && referer?.includes('/www/') && !request.url.startsWith('/bench/')) {
            exchanges.push({ request, from: performance.now(), to: Infinity });
        }
    });
    app.addHook('onResponse', async request => {
        const exchange = exchanges.find(each => each.request === request);

        if (exchange) {
            exchange.to = performance.now();
        }
    });
    await app.listen({ port: 0, host: 'localhost' });
    const { port } = app.server.address();
    let visits = 0;

    /** Opens a page under a host name of its own, so that no earlier visit helps it. */
    async function visit(path) {
        exchanges = [];
        const result = new Promise(resolve => {
            take = resolve;
        });
        const close = await browser.open(`http://visit-${++visits}.localhost:${port}${path}`);
        const value = await Promise.race([result, wait(TIME_LIMIT, undefined, { ref: false })]);

        await close();
        if (value === undefined) {
            throw new Error(`${path} did not get ready`);
        }

        return value;
    }
    const visitInPhone = page => visit(`/?user=anna&open=${encodeURIComponent(page)}`);

    return {
        visit,
        visitInPhone,
        /** Gives a light app a plain page beside it that asks the servers for the same, and returns the page's path. */
        async addPlainPage(app) {
            await visitInPhone(app);
            files['plain.html'] = page(`${REPORT}
                (${askAll})(${JSON.stringify(inWaves(exchanges)).replaceAll('<', '\\u003c')})
                    .then(() => report(performance.now()));`);

            return '/bench/plain.html';
        },
        close: () => app.close()
    };
}

/** What was asked for while an earlier answer was still awaited goes out together with it. */
function inWaves(exchanges) {
    const waves = [];
    let answered = -1;

    for (const { from, request, to } of exchanges) {
        if (from > answered) {
            waves.push([]);
            answered = to;
        }
        answered = Math.min(answered, to);
        waves.at(-1).push({
            url: request.url,
            method: request.method,
            headers: { 'Content-Type': request.headers['content-type'] ?? 'text/plain' },
            body: request.body && JSON.stringify(request.body)
        });
    }

    return waves;
}

/** Runs in the plain page. */
async function askAll(waves) {
    const texts = [];

    for (const wave of waves) {
        texts.push(
            ...(await Promise.all(wave.map(({ url, ...options }) => fetch(url, options).then(answer => answer.text()))))
        );
    }
    document.getElementById('root').textContent = texts.join();
}
