/** The pages that are measured beside the system, and what measures them. */
import { build } from 'esbuild';

import { clientDefines, clientOptions } from '../build/client.js';
import { root } from '../build/paths.js';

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

const page = scripts => `<!doctype html>
    <html><head><meta charset="utf-8"></head><body><div id="root"></div><div id="splash"></div>${scripts}</body></html>`;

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

export const buildPages = async () => ({
    'page.html': page('<script src="page.js"></script>'),
    'page.js': await bundle(EMPTY_PAGE),
    'stack.html': page('<script src="stack.js"></script>'),
    'stack.js': await bundle(EMPTY_STACK),
    'joins.html': page('<script src="joins.js"></script>'),
    'joins.js': await bundle(MEASURE_JOINS)
});

/** Asks the host and the servers for what a light app asks for, and writes the text that the app shows. */
export const plainPage = (ask, text) =>
    page(`<script src="/host/www/quorvane.js"></script>
        <script>(${runPlainPage})(${ask}, ${JSON.stringify(text).replaceAll('<', '\\u003c')});</script>`);

/** Runs in the plain page. */
function runPlainPage(ask, text) {
    const host = (service, action, ...args) =>
        new Promise((resolve, reject) => window.quorvane.exec(resolve, reject, service, action, args));

    async function send(url, body) {
        const answer = await fetch(url, {
            ...(body && { method: 'POST', headers: { 'Content-Type': 'application/json' } }),
            body: JSON.stringify(body)
        });
        const reply = await answer.json();

        if (!answer.ok || reply.error || reply.status) {
            throw new Error(`${url} refused`);
        }
    }

    document.addEventListener('deviceready', () =>
        ask({ host, send }).then(
            () => {
                document.getElementById('root').textContent = text;
            },
            error => report({ error: String(error) })
        )
    );
}

/** What the measured pages run before anything else; `report` ends the visit. */
const REPORT = `const report = result => fetch('/bench/result', { method: 'POST', body: JSON.stringify(result) });`;

/** Reports when the splash has gone. */
export const WATCH_SPLASH = `${REPORT}
    let splash;
    new MutationObserver((_, observer) => {
        splash ??= document.getElementById('splash');
        if (splash && !splash.isConnected) {
            observer.disconnect();
            report(performance.now());
        }
    }).observe(document, { childList: true, subtree: true });`;

/** Calls back with the time when the frame that holds what the selector names has been drawn. */
const WHEN_DRAWN = `
    const whenDrawn = (selector, tell) => new MutationObserver((_, observer) => {
        if (document.querySelector(selector)) {
            observer.disconnect();
            // Before any other task that the page may have by then.
            requestAnimationFrame(() =>
                scheduler.postTask(() => tell(performance.now()), { priority: 'user-blocking' })
            );
        }
    }).observe(document, { childList: true, subtree: true });`;

/** Reports the time and the text on the screen when a page's content stands. */
export const watchContent = selector => `${REPORT} ${WHEN_DRAWN}
    whenDrawn(${JSON.stringify(selector)}, time => report({ time, text: document.body.innerText }));`;

/** Taps a button as soon as it is there, and reports how long its effect takes to show. */
export const watchTap = (name, selector) => `${REPORT} ${WHEN_DRAWN}
    whenDrawn('button.row', () => {
        const button = [...document.querySelectorAll('button')].find(each => each.textContent.includes('${name}'));
        const start = performance.now();

        whenDrawn(${JSON.stringify(selector)}, time => report({ time: time - start }));
        button.click();
    });`;

/** Browsers let timers without a delay wait as well, which is no cost of the client. */
export const PROMPT_TIMERS = `${REPORT}
    const { port1, port2 } = new MessageChannel();
    const due = [];
    const later = setTimeout;
    port1.onmessage = () => due.shift()();
    window.setTimeout = (run, delay) => delay ? later(run, delay) : (due.push(run), port2.postMessage(0));`;
