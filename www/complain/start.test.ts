/*
 * Runs the app's start against a played host and checks which requests get out. `start` plays the
 * host, imports the API module, sends one request through it and returns the reply or the error.
 * The tests then compare that with the calls the host has recorded.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { playHost, settled, type TestHost } from '../foundation/bridge/testHost';

let host: TestHost;
const count = (action: string) => host.calls.filter(call => call.action === action).length;

/** Each start is that of a page of its own. */
beforeEach(() => {
    // `start.ts` keeps its promise in a module variable; without the reset a later test would get
    // the outcome of an earlier start.
    vi.resetModules();
    // `logs` sends through this function; a plain timer runs it without waiting for an idle
    // moment.
    vi.stubGlobal('requestIdleCallback', (run: () => void) => setTimeout(run));
});
afterEach(() => host.restore());

/**
 * By default the user stays unknown, which `bootstrapApp` only logs, so the start can still
 * succeed.
 */
const start = async (
    answer: unknown,
    environment = 'test',
    getUserInfo: () => Promise<never> = () => Promise.reject('unknown')
) => {
    host = playHost({
        Quorvane_LightApp: { getConfig: () => ({ _ApiUrl: 'http://a/api/', _Environment: environment as 'test' }) },
        Quorvane_Config: { config: () => answer as any },
        Quorvane_Ploxen: { getUserInfo },
        Quorvane_EventLog: { log: () => Promise.reject('full') },
        Quorvane_Network: { authRequest: () => ({ data: '{"status":0,"result":[]}' }) }
    });
    const { feedbackApi } = await import('./api/feedback');
    const reply = await feedbackApi.userFeedbacks().catch(error => error);

    await settled();

    return reply;
};

// The code is compared as a number, so '0' is accepted like 0.
test.each([[{ code: 0 }], [{ code: '0' }], ['{"code":0}']])('the host takes the page with %j', async answer => {
    expect(await start(answer)).toEqual({ status: 0, result: [] });
    const { args } = host.calls.find(({ action }) => action === 'authRequest')!;

    // Nobody knows the user; his requests are sent nevertheless.
    expect(args[0]).toMatchObject({
        url: expect.stringMatching(
            /^http:\/\/a\/feedback-server\/v1\/external\/feedbacks\?user_id=&app_version=&hardware=&system_version=&t=\d+$/
        )
    });
    // A log that fails is not logged.
    expect(count('log')).toBeLessThan(10);
});

test('a host that never tells who its user is holds up no request for long', async () => {
    // Reading the modules takes real time.
    await import('./api/feedback');
    vi.useFakeTimers();
    const end = Date.now() + 20_000;
    let reply: unknown;

    // The user's promise never settles, so only the 5000 ms timer in `bootstrapApp` can end the
    // race and let the request go.
    start({ code: 0 }, 'test', () => new Promise(() => undefined)).then(value => (reply = value));
    // Small steps let promises settle between timers. The 20 seconds are on the fake clock and end
    // the loop if no reply comes.
    while (!reply && Date.now() < end) {
        await vi.advanceTimersByTimeAsync(100);
    }
    vi.useRealTimers();
    expect(reply).toEqual({ status: 0, result: [] });
});

// A missing code counts as NaN and not as 0, so `{}` is refused. In the last row the code is fine,
// but the environment has no settings and the start fails before it asks the host.
test.each([[{ code: 1 }], ['{"code":1}'], [{}], [null], [{ code: 0 }, 'nowhere']])(
    'the answer %j lets no request out',
    async (answer, environment?: string) => {
        expect(await start(answer, environment)).toBeInstanceOf(Error);
        expect(count('authRequest')).toBe(0);
        expect(host.calls.filter(({ action }) => action === 'showToast').map(({ args }) => args[0])).toEqual([
            { title: '服务错误', duration: 2000 }
        ]);
    }
);
