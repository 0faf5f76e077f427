import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { afterAll, beforeAll, expect, test } from 'vitest';

import { dist, startSurroundings } from './browser';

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

let surroundings: Awaited<ReturnType<typeof startSurroundings>>;
const folder = mkdtempSync(join(tmpdir(), 'phone-'));

beforeAll(async () => {
    surroundings = await startSurroundings();
    writeFileSync(join(folder, 'page.html'), PAGE);
});

afterAll(async () => {
    await surroundings?.close();
    rmSync(folder, { recursive: true, force: true });
});

test.each(['served', 'local files'])('a page reaches the phone, and the phone the page: %s', async how => {
    const page = await surroundings.browser.newPage({ viewport: { width: 390, height: 844 } });

    await page.route('applocal://www/quorvane.js', route =>
        route.fulfill({ contentType: 'text/javascript', body: readFileSync(join(dist, 'host/www/quorvane.js')) })
    );
    await page.route('**/www/small/index.html', route => route.fulfill({ contentType: 'text/html', body: PAGE }));

    const phone = how === 'served' ? surroundings.url : pathToFileURL(join(dist, 'phone/index.html')).href;
    const open = how === 'served' ? '/www/small/index.html' : pathToFileURL(join(folder, 'page.html')).href;

    await page.goto(`${phone}?user=ben&open=${encodeURIComponent(open)}`);

    const inside = page.frameLocator('iframe');
    const heard = async (text: string) => expect.poll(() => inside.locator('#heard').textContent()).toBe(text);

    await expect.poll(() => inside.locator('#user').textContent()).toBe('Ben Okafor');
    expect(await page.getByRole('heading', { level: 1 }).textContent()).toBe('Called early');

    await page.getByRole('button', { name: 'More' }).click();
    await page.getByRole('menuitem', { name: 'Greet' }).click();
    await heard('late tapped ');

    await page.getByRole('button', { name: 'Back key' }).click();
    await heard('late tapped back ');
    await page.getByRole('button', { name: 'Back key' }).click();
    await expect.poll(() => page.locator('iframe').count()).toBe(0);
    await page.close();
});
