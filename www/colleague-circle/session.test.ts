import { expect, onTestFinished, test, vi } from 'vitest';

import type { LoginUserInfo } from '../foundation/bridge/services';
import { playHost } from '../foundation/bridge/testHost';
import { me } from './accounts';
import { client } from './api';
import { signIn } from './session';

test('a new session begins with the token that the host has now, and goes on under the name in sight', async () => {
    const asked: string[] = [];
    let hostToken = 'first';
    let used = 'alias';
    let isExpired = false;

    class Server {
        status = 200;
        responseText = '';
        path = '';
        onload() {}
        open(_method: string, address: string) {
            this.path = address.replace('http://circle/', '');
        }
        setRequestHeader() {}
        getResponseHeader = () => null;
        send(body = '{}') {
            // The server marks one account as used last, and the login compares that with the
            // account in sight.
            const accounts = ['main', 'alias'].map(_id => ({ _id, isUsedLastTime: _id === used }));

            asked.push(`${this.path} ${JSON.parse(body).token ?? ''}`.trim());
            // Only one request meets the 401, because the flag is reset at once and the login that
            // follows succeeds.
            this.status = isExpired ? 401 : 200;
            isExpired = false;
            this.responseText = JSON.stringify({ status: 'ok', results: { token: 'session', accounts } });
            // Answers after send has returned, as a real request would.
            queueMicrotask(() => this.onload());
        }
    }

    const host = playHost({
        Quorvane_LightApp: { getConfig: () => ({ colleagueCircleUrl: 'http://circle/', _ApiUrl: 'http://media/' }) },
        Quorvane_Auth: {
            getLoginUserInfo: () =>
                ({ login_token: { access_token: hostToken }, login_user: { user_id: 'ben' } }) as LoginUserInfo
        }
    });

    vi.stubGlobal('XMLHttpRequest', Server);
    onTestFinished(() => {
        host.restore();
        vi.unstubAllGlobals();
    });
    // Here alias is both the account used last and the one taken, so this login needs no switch.
    await signIn();
    // Meanwhile the user has written under the other name on another phone.
    used = 'main';
    hostToken = 'second';
    isExpired = true;
    await client.replyTopic('alias', 't', 'Psst');

    expect(me()._id).toBe('alias');
    // The reply is refused, the login brings main as last used, the switch returns to alias, and
    // only then is the reply sent again.
    expect(asked).toEqual([
        'sessions/ben?type=create first',
        'topics/t/replies',
        'sessions/ben?type=create second',
        'sessions/?type=switch',
        'topics/t/replies'
    ]);
});
