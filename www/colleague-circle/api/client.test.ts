import { expect, onTestFinished, test, vi } from 'vitest';

import { playHost } from '../../foundation/bridge/testHost';
import { startWith } from '../accounts';
import { sendMessageToMobile } from '../log';
import { ask, keepLogin, keepToken, servers, signatureOf } from './client';
import type { CircleAccount } from './records';

test.each([
    ['topics/?type=hot', '', '3c1c63b2f5dad180b29d21f8d8655881810441e746c76a6989e1ef199d2a917e'],
    ['topics/1/replies', '{"content":"你好"}', '74f8b30ea7805581e3232bee93b07a66554b54576a30ef5e0530387aaf4582fb']
])('%s with the body %j is signed', (path, body, expected) => {
    expect(signatureOf(path, body)).toBe(expected);
});

test.each([
    ['sent again after a new login', 'anna', { outcome: 'done', sent: 2 }],
    ['not sent under another account', 'alias', { outcome: 'failed', sent: 1 }]
])('what an expired session refused is %s', async (_what, next, expected) => {
    let sent = 0;

    class Request {
        status = 200;
        responseText = '{"status":"ok","results":"done"}';
        onload() {}
        open() {
            sent++;
        }
        setRequestHeader(name: string, value: string) {
            if (name === 'Authorization' && value === 'Bearer old') {
                this.status = 401;
            }
        }
        send() {
            queueMicrotask(() => this.onload());
        }
    }

    vi.stubGlobal('XMLHttpRequest', Request);
    onTestFinished(() => void vi.unstubAllGlobals());
    startWith([{ _id: 'anna' } as CircleAccount]);
    keepToken('old');
    keepLogin(async () => {
        keepToken('new');
        startWith([{ _id: next } as CircleAccount]);
    });

    const outcome = await ask('topics/1/replies', { body: { content: 'Hello' } }).then(
        () => 'done',
        () => 'failed'
    );

    expect({ outcome, sent }).toEqual(expected);
});

test('the log tells how each request was sent, and no token', async () => {
    const host = playHost({ Quorvane_Log: { writeLog: () => undefined } });

    onTestFinished(host.restore);
    servers.circle = 'http://127.0.0.1:9/';
    await ask('sessions/u-anna?type=create', { body: { token: 'secret' }, isLogin: true }).catch(() => undefined);
    await sendMessageToMobile();
    const [{ msg }] = host.calls.find(({ action }) => action === 'writeLog')!.args as [{ msg: string }];

    expect(JSON.parse(msg).slice(-2)).toEqual([
        {
            type: 'Request',
            request: {
                type: 'POST',
                url: 'http://127.0.0.1:9/sessions/u-anna?type=create',
                path: expect.stringMatching(/^sessions\/u-anna\?type=create&time=\d+$/),
                contentType: 'application/json; charset=utf-8',
                timeout: 100_000,
                data: { token: '***' }
            }
        },
        { type: 'Complete', status: 'network' }
    ]);
});
