/*
 * Drives the servers as a whole: mostly through inject, which needs no port, and over real
 * connections where starting, closing or a broken line is the subject. One temporary folder,
 * filled before the first test and removed after the last, serves as the build output. Tests build
 * servers of their own, so a switch or an upload in one leaves the others alone.
 */
import { once } from 'node:events';
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { connect } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, test } from 'vitest';

import { buildServers, startServers } from './main';

const dist = mkdtempSync(join(tmpdir(), 'dist-'));

beforeAll(() => {
    for (const [name, content] of Object.entries({
        'phone/index.html': '<script src="phone.js"></script>',
        'phone/phone.js': 'phone()',
        'www/organization/index.html': '<script src="applocal://www/quorvane.js"></script>',
        'www/appstore/style.css': '@import "reslocal://www/q6e_skin_theme.css";',
        'host/www/quorvane.js': 'host()'
    })) {
        // Joining ".." gives the folder of the file, so "phone/index.html" creates "phone";
        // recursive also accepts that it exists already for the second file.
        mkdirSync(join(dist, name, '..'), { recursive: true });
        writeFileSync(join(dist, name), content);
    }
});
afterAll(() => rmSync(dist, { recursive: true }));

// A string has to occur somewhere in the body, so the empty one of the redirect fits any body; /./
// asks for at least one character.
test.each([
    ['/', 200, '<script src="phone.js"></script>'],
    ['/phone.js', 200, 'phone()'],
    ['/www/organization/?orgcode=1', 200, '<script src="/host/www/quorvane.js"></script>'],
    ['/www/appstore/style.css', 200, '@import "/host/skin/q6e_skin_theme.css";'],
    ['/host/www/quorvane.js', 200, 'host()'],
    ['/www/organization', 302, ''],
    ['/www/none.html', 404, '{"message":"There is nothing at /www/none.html."}'],
    ['/api/none', 404, '{"status":400,"message":"There is no GET /api/none."}'],
    ['/%zz', 400, /./],
    ['/..%2f..%2fetc%2fpasswd', 404, /./],
    ['/%2e%2e/%2e%2e/etc/passwd', 404, /./]
])('%s is answered with %i', async (url, status, body) => {
    const reply = await buildServers({ dist }).app.inject(url);

    expect(reply.statusCode).toBe(status);
    expect(reply.body).toMatch(body);
});

test('several start side by side, on the next free port, and end with requests still open', async () => {
    // Port 0 lets the system pick a free one. The second start is given that port while it is
    // taken, so it has to move upwards.
    const first = await startServers({ port: 0, dist });
    const second = await startServers({ port: first.port, dist });

    expect(second.port).toBeGreaterThan(first.port);
    // Only the second gets the switch, so the 200 from the first also shows that switches are not
    // shared.
    second.switches.set('GET /api/medias/images/:id', { how: 'silent' });
    // Not awaited here, because it settles only when close breaks the connection; the catch turns
    // that error into a value to compare.
    const unanswered = fetch(`${second.url}/api/medias/images/avatar-anna`).catch(() => 'closed');

    expect((await fetch(`${first.url}/api/medias/images/avatar-anna`)).status).toBe(200);
    await Promise.all([first.close(), second.close()]);
    expect(await unanswered).toBe('closed');
});

test('a line that breaks ends no process, and two slashes lead to no other host', async () => {
    const servers = await startServers({ port: 0, dist });
    const ask = async (path: string, headers = '') => {
        // Without a listener, an error event of the socket would end the test process.
        const line = connect(servers.port, 'localhost').on('error', () => undefined);

        line.write(`GET ${path} HTTP/1.1\r\nHost: localhost\r\n${headers}\r\n`);
        const [reply] = await once(line, 'data');

        // Breaks the line with a reset instead of an orderly end, which the servers have to
        // survive.
        line.resetAndDestroy();

        return String(reply);
    };

    for (const path of ['/nowhere', '/meeting/socket']) {
        expect(await ask(path, 'Connection: Upgrade\r\nUpgrade: websocket\r\n')).toMatch(/^HTTP\/1.1 4/);
    }
    // The path decodes to "//phone.example/../www", which leads to the folder www, so a redirect
    // follows. Its address must begin with one slash, since a browser reads two as the start of a
    // host name.
    expect(await ask('//phone.example/..%2Fwww')).toMatch(/^location: \/phone\.example/im);
    await servers.close();
});

test('a switch fails, delays or refuses one operation, so many times', async () => {
    const { app } = buildServers({ dist });
    const picture = () => app.inject('/api/medias/images/avatar-anna');
    const operation = 'GET /api/medias/images/:id';
    const turn = (payload: object) => app.inject({ method: 'POST', url: '/control/switches', payload });

    // The next request uses up the one time, so the request after it succeeds.
    expect((await turn({ operation, how: 'fail', times: 1 })).statusCode).toBe(200);
    expect((await picture()).statusCode).toBe(500);
    expect((await picture()).statusCode).toBe(200);

    await turn({ operation: 'GET /api/*', how: 'refuse' });
    expect((await picture()).json()).toEqual({ status: 400, message: 'Refused by the switch board.' });
    // The refusal covers the same operation and has to go before the delay can be measured.
    await app.inject({ method: 'DELETE', url: '/control/switches' });

    await turn({ operation, how: 'delay', ms: 60 });
    const start = performance.now();

    expect((await picture()).statusCode).toBe(200);
    // A little less than the 60 ms asked for, which leaves room for inexact timers.
    expect(performance.now() - start).toBeGreaterThan(55);

    expect((await turn({ operation: 'GET /api/none', how: 'fail' })).statusCode).toBe(404);
    expect((await turn({ operation, how: 'explode' })).statusCode).toBe(400);
});

test('pages of local files and of every phone may call, others not', async () => {
    const { app } = buildServers({ dist });
    const preflight = async (origin: string, url = '/api/medias/images/') =>
        (
            await app.inject({
                method: 'OPTIONS',
                url,
                headers: { origin, 'access-control-request-headers': 'x-qv-token' }
            })
        ).headers;

    // Browsers send "null" as the origin of pages opened from local files.
    expect(await preflight('null')).toMatchObject({
        'access-control-allow-origin': 'null',
        'access-control-allow-headers': 'x-qv-token'
    });
    expect(await preflight('http://anna.localhost:4400')).toHaveProperty('access-control-allow-origin');
    // The name begins like an allowed one but belongs to another domain, so the beginning alone
    // must not decide.
    expect(await preflight('http://localhost.example.org')).not.toHaveProperty('access-control-allow-origin');
});

test('a picture goes up with a token and comes back by its id', async () => {
    const { app } = buildServers({ dist });
    // Sixteen bytes are no whole picture, yet enough to be accepted as one.
    const png = Buffer.from('89504e470d0a1a0a0000000d49484452', 'hex');
    const send = (content: Buffer, token: string) => {
        const body = new FormData();

        body.append('file', new Blob([new Uint8Array(content)]), 'picture');

        return app.inject({ method: 'POST', url: `/api/medias/images/?access_token=${token}`, payload: body });
    };
    const { status, result } = (await send(png, 'token-anna')).json();

    expect(status).toBe(0);
    // The token here is not a known one: reading needs the id alone.
    expect((await app.inject(`/api/medias/images/${result}?access_token=x&domain_id=y`)).rawPayload).toEqual(png);
    expect((await send(png, 'none')).json().status).toBe(10011);
    expect((await send(Buffer.from('<script>'), 'token-anna')).json().status).toBe(400);
    expect((await send(Buffer.alloc(21 * 1024 * 1024), 'token-anna')).statusCode).toBe(413);
    expect((await app.inject('/api/medias/images/none')).statusCode).toBe(404);
});

test.each(['/api/admin/organizations', '/schedule-server/schedule/create', '/control/switches'])(
    '%s says what is wrong with a body, and goes on',
    async url => {
        const { app } = buildServers({ dist });
        const headers = { 'content-type': 'application/json' };
        const send = async (payload: string) => {
            const reply = await app.inject({ method: 'POST', url, headers, payload });

            return [reply.statusCode, reply.json().message];
        };

        expect(await send('{"name":')).toEqual([400, expect.stringMatching(/JSON/)]);
        // Valid JSON of 2,000,002 bytes, so only its size can be wrong.
        expect(await send(`"${'x'.repeat(2_000_000)}"`)).toEqual([413, expect.stringMatching(/too large/)]);
        expect((await app.inject('/control/switches')).statusCode).toBe(200);
    }
);
