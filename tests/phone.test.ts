/*
 * Drives the simulated phone in a browser and checks what passes between it and the pages it shows
 * in iframes: bridge calls, the back key, the pictures on the home screen, messages across origins
 * and the floating meeting window. One set of surroundings is started before the tests and shared
 * by them, while each test opens a page of its own there and closes it at the end. Small pages are
 * kept as strings, which route handlers serve or which are written to a temporary folder, so a
 * route must be registered before the navigation that needs it. Results are mostly polled, because
 * the bridge answers asynchronously.
 */
import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { afterAll, beforeAll, expect, test } from 'vitest';

import { startServers } from '../local/servers/main';
import type { HostGlobal } from '../www/foundation/bridge/globals';
import { dist, type Surroundings, startSurroundings } from './browser';

/**
 * For the compiler only. The evaluate callbacks that use it run inside a page, where the bridge
 * script has defined the global; the test process itself has no such variable.
 */
declare const quorvane: HostGlobal;

/** Asks for its user, offers a button in the title bar, and takes the back key once. */
const PAGE = `<!doctype html>
<meta charset="utf-8">
<title>Small page</title>
<script src="applocal://www/quorvane.js"></script>
<p id="user"></p><p id="heard"></p>
<script>
    const call = (service, action, args, done) => quorvane.exec(done, null, service, action, args);
    const hear = text => { heard.textContent += text + ' '; };
    const onBack = () => { hear('back'); document.removeEventListener('backbutton', onBack); };

    window.greet = word => hear(word);
    call('Quorvane_WebView', 'title', ['Called early']);
    document.addEventListener('deviceready', () => {
        document.addEventListener('deviceready', () => hear('late'));
        document.addEventListener('backbutton', onBack);
        call('Quorvane_Auth', 'getLoginUserInfo', [], reply => { user.textContent = reply.login_user.name; });
        call('Quorvane_WebView', 'rightButtons', [
            [{ icon: '-1', title: 'More', action: 'list', value: '' },
             { icon: '', title: 'Greet', action: 'js', value: 'greet("tapped")' }]
        ]);
    });
</script>`;

/** The three ways in which a page can take the back key, each as the script that does it. */
const BACK_KEY = {
    'page event': `document.addEventListener('backbutton', () => hear('back'))`,
    'shell channel': `
        quorvane.exec(null, null, 'CoreAndroid', 'overrideBackbutton', [true]);
        quorvane.exec(message => hear(message.action), null, 'CoreAndroid', 'messageChannel', []);`,
    'web view channel': `
        quorvane.exec(null, null, 'Quorvane_WebView', 'overrideBack', [true]);
        quorvane.exec(message => hear(message.action), null, 'Quorvane_WebView', 'messageChannel', []);`
};

let surroundings: Surroundings;
const folder = mkdtempSync(join(tmpdir(), 'phone-'));

beforeAll(async () => {
    surroundings = await startSurroundings();
    // The copy on disk is for the 'local files' run, which opens it through a file URL instead of
    // a route.
    writeFileSync(join(folder, 'page.html'), PAGE);
});

afterAll(async () => {
    // If the start failed, the variable is still undefined, and the folder below has to be removed
    // all the same.
    await surroundings?.close();
    rmSync(folder, { recursive: true, force: true });
});

test.each(['served', 'local files'])('a page reaches the phone, and the phone the page: %s', async how => {
    const page = await surroundings.openPage();

    // The page names the bridge by a scheme that no server answers, so the handler supplies the
    // built script from dist in both runs.
    await page.route('applocal://www/quorvane.js', route =>
        route.fulfill({ contentType: 'text/javascript', body: readFileSync(join(dist, 'host/www/quorvane.js')) })
    );
    await page.route('**/www/small/index.html', route => route.fulfill({ contentType: 'text/html', body: PAGE }));

    const phone = how === 'served' ? surroundings.url : pathToFileURL(join(dist, 'phone/index.html')).href;
    const open = how === 'served' ? '/www/small/index.html' : pathToFileURL(join(folder, 'page.html')).href;

    // Encoding keeps the address a single query value: '/www/small/index.html' travels as
    // '%2Fwww%2Fsmall%2Findex.html'.
    await page.goto(`${phone}?user=ben&open=${encodeURIComponent(open)}`);

    const inside = page.frameLocator('iframe');
    // Compares the whole text, so a word too many fails as well. The trailing blank in the
    // expected texts comes from the page, which adds one after each word.
    const heard = async (text: string) => expect.poll(() => inside.locator('#heard').textContent()).toBe(text);

    await expect.poll(() => inside.locator('#user').textContent()).toBe('Ben Okafor');
    expect(await page.getByRole('heading', { level: 1 }).textContent()).toBe('Called early');

    await page.getByRole('button', { name: 'More' }).click();
    await page.getByRole('menuitem', { name: 'Greet' }).click();
    // 'late' was written by a listener that the page added while deviceready was already being
    // handled, so such a listener must still be called. 'tapped' is the script of the menu entry,
    // run inside the page.
    await heard('late tapped ');

    await page.getByRole('button', { name: 'Back key' }).click();
    await heard('late tapped back ');
    // The first press reached onBack, which wrote its word and removed itself. With no listener
    // left, this one belongs to the phone, which leaves the page and drops its iframe.
    await page.getByRole('button', { name: 'Back key' }).click();
    await expect.poll(() => page.locator('iframe').count()).toBe(0);
    await page.close();
});

test.each(Object.entries(BACK_KEY))('the back key stays in a page that takes it: %s', async (_, script) => {
    const page = await surroundings.openPage();
    // The counter in the session storage tells how often the page was loaded in this web view. A
    // reload would write '2 ', so each later match on a leading 1 also shows that the page was
    // kept.
    const body = `<!doctype html><script src="/host/www/quorvane.js"></script><p id="heard"></p><script>
        const hear = text => { heard.textContent += text; };

        sessionStorage.opened = Number(sessionStorage.opened || 0) + 1;
        document.addEventListener('deviceready', () => {
            hear(sessionStorage.opened + ' ');
            ${script};
        });
    </script>`;

    // Has to come before the navigation, so that the timers the phone sets run on the fake clock
    // and can be moved on further down.
    await page.clock.install();
    // The pattern allows no question mark before the path. Otherwise it would also match the
    // phone's own address, which carries '/www/small/' in its query, and the phone would be
    // replaced by the small page.
    await page.route(/^[^?]*\/www\/small\//, route => route.fulfill({ contentType: 'text/html', body }));
    await page.goto(`${surroundings.url}?open=/www/small/`);

    // Web views lie on top of each other in sections, of which the covered ones are hidden. The
    // locator is looked up anew at each use, so it follows whichever view is on top.
    const top = page.frameLocator('section:not([hidden]) > iframe').locator('#heard');

    await expect.poll(() => top.textContent()).toBe('1 ');
    // The second press comes before the page has answered the first.
    await page.getByRole('button', { name: 'Back key' }).evaluate((key: HTMLElement) => {
        // Both clicks happen in one task, so no message from the iframe can be handled between
        // them. Two separate clicks by the test would leave time for an answer.
        key.click();
        key.click();
    });
    await expect.poll(() => top.textContent()).toMatch(/^1 back.*back/);
    // The phone doesn't give up a page that has answered.
    await page.clock.fastForward(10_000);

    // Another web view of the same page has a session storage of its own, and leaving it is the page's decision.
    const opener = page.frames()[1];

    // Frame 0 is the phone, frame 1 the first web view, and the one opened here becomes frame 2.
    // The address './' leads to the same page and so to the same route.
    await opener.evaluate(() => quorvane.exec(null, null, 'Quorvane_WebView', 'openWebView', [{ url: './' }]));
    await expect.poll(() => top.textContent()).toBe('1 ');
    await page.frames()[2].evaluate(() => quorvane.exec(null, null, 'Quorvane_WebView', 'exit', []));
    await expect.poll(() => top.textContent()).toMatch(/^1 back/);
    await page.close();
});

test('every picture on the home screen opens a page that is there', async () => {
    const page = await surroundings.openPage();

    await page.goto(surroundings.url);
    const apps = await page.locator('.app').all();

    // Without this, a home screen with no pictures would pass, as the loop would have nothing to
    // do.
    expect(apps.length).toBeGreaterThan(0);
    for (const app of apps) {
        await app.click();
        // A script element is never visible, so the default wait for visibility would run into its
        // timeout.
        await page.frameLocator('iframe').locator('script[src]').first().waitFor({ state: 'attached' });
        await page.getByRole('button', { name: 'Home key' }).click();
    }
    await page.close();
});

/** Another site, which plays one of the phone's pages to the window around it. */
const INTRUDER = `<!doctype html>
<p id="heard"></p><p id="state"></p>
<script>
    addEventListener('message', ({ data }) => {
        heard.textContent += JSON.stringify(data);
    });
    top.postMessage({ type: 'call', id: 1, service: 'Quorvane_Auth', action: 'getLoginUserInfo', args: [] }, '*');
    state.textContent = 'asked';
</script>`;

test('another site learns nothing from the phone, and runs nothing in its pages', async () => {
    const page = await surroundings.openPage();

    await page.route('**/intruder', route => route.fulfill({ contentType: 'text/html', body: INTRUDER }));
    await page.goto(`${surroundings.url}/?open=/www/organization/index.html`);
    await page.frameLocator('iframe').locator('#app').waitFor({ state: 'attached' });
    // Sandboxed, a site has the origin "null", as local files have.
    await page
        .frames()[1]
        .evaluate(
            'document.body.insertAdjacentHTML("beforeend", `<iframe sandbox="allow-scripts" src="/intruder"></iframe>`)'
        );
    // Two levels down, which makes the phone the top window for the inner site: its call goes
    // straight there, past the page around it.
    const intruder = page.frameLocator('iframe').frameLocator('iframe');

    await intruder.getByText('asked').waitFor();
    // Who asks later and may do so has an answer by now.
    await page
        .frames()[1]
        .evaluate(() => new Promise(done => quorvane.exec(done, done, 'Quorvane_Auth', 'getLoginUserInfo', [])));
    expect(await intruder.locator('#heard').textContent()).toBe('');

    // And the other way round: some other server of this machine plays the phone to one of its pages.
    const other = await startServers({ port: 0, dist });

    // Port 0 lets the system choose a free port. The same files then come from another origin than
    // that of the surroundings.
    await page.goto(other.url);
    const told = await page.evaluate(async address => {
        const messages: unknown[] = [];
        const frame = document.createElement('iframe');

        addEventListener('message', ({ data }) => messages.push(data));
        frame.name = JSON.stringify({ quorvane: true, storage: '', userAgent: 'quorvane' });
        frame.src = address;
        document.body.append(frame);
        // A message posted before the load could arrive before the page listens, and the silence
        // would prove nothing.
        await new Promise(resolve => frame.addEventListener('load', resolve));
        frame.contentWindow!.postMessage({ type: 'run', script: 'top.postMessage("script ran", "*")' }, '*');
        // One can't poll for something that must not happen, so the page gets a fixed time to
        // react.
        await new Promise(resolve => setTimeout(resolve, 500));

        return messages;
    }, `${surroundings.url}/www/organization/index.html`);

    // Covers more than the script's own message: any call that the page sent to the window around
    // it would stand here too.
    expect(told).toEqual([]);
    await page.close();
    await other.close();
});

test('a meeting goes on in a small window, which covers nothing for ever', async () => {
    const page = await surroundings.openPage();
    const meeting = page.frameLocator('iframe');
    const tap = (id: string) => meeting.getByTestId(id).last().click();
    const window = page.locator('[data-floating="true"]');

    await page.goto(`${surroundings.url}?user=anna&meet=visit`);
    await tap('toolbar.participants');
    await tap('participantsPane.actions.breakoutRooms');
    await tap('breakoutRooms.actions.add');
    await meeting.getByRole('button', { name: 'Breakout room #1: More' }).click();
    await tap('breakoutRooms.actions.join');
    await meeting.getByText('You are the only one in the meeting').last().waitFor();

    // On the way into the room the client left a conference, and not the meeting.
    await page.getByRole('button', { name: 'Home key' }).click();
    const before = (await window.boundingBox())!;

    await page.mouse.move(before.x + 60, before.y + 60);
    await page.mouse.down();
    await page.mouse.move(before.x - 40, before.y - 90);
    await page.mouse.up();
    // The window is gripped 60 pixels inside its corner and let go at -40 and -90, so it has moved
    // by -40 - 60 = -100 and -90 - 60 = -150.
    expect(await window.boundingBox()).toMatchObject({ x: before.x - 100, y: before.y - 150 });
    await window.getByRole('button').click();
    await expect.poll(() => window.count()).toBe(0);
    // The window stops floating, but the iframe stays, so the meeting page itself was not thrown
    // away.
    expect(await page.locator('iframe').count()).toBe(1);
    await page.close();
});
