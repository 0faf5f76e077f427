/*
 * Runs the service client against a stubbed fetch and checks what it sends, what it returns and
 * how it fails. The stub records each request and calls answer, which the test swaps between
 * steps.
 */
import { expect, test, vi } from 'vitest';

import { askService, sendToService } from './serviceClient';

test('a service hears what is meant, and its refusals and silence are failures that name no secret', async () => {
    const requests: [string, RequestInit][] = [];
    // A function, so that each request gets a fresh Response, whose body can be read just once.
    let answer: () => Promise<Response> | Response = () => Response.json([1]);

    vi.stubGlobal('fetch', (url: string, init: RequestInit) => {
        requests.push([url, init]);

        return answer();
    });
    expect(
        await askService('https://x.test/a?v=2', { query: { conference: 'R&D #1@muc', url: 'https://x/y' } })
    ).toEqual([1]);
    // The query joins with & as the address already has one; & and # inside a value are escaped,
    // or they would cut it short, while @, : and / stay.
    expect(requests[0][0]).toBe('https://x.test/a?v=2&conference=R%26D%20%231@muc&url=https://x/y');
    await sendToService('https://x.test/a', { body: { name: undefined, to: 'b' }, jwt: 'secret' });
    expect(requests[1][1]).toMatchObject({
        body: '{"to":"b"}',
        headers: { Authorization: 'Bearer secret', 'Content-Type': 'application/json' },
        method: 'POST'
    });

    answer = () => Response.json({ messageKey: 'no' }, { status: 401 });
    const refusal = await sendToService('https://x.test/a', { query: { token: 'secret' } }).catch(error => error);

    expect(refusal).toMatchObject({ body: { messageKey: 'no' }, status: 401 });
    expect(refusal.message).not.toContain('secret');
    answer = () => new Response('OK');
    expect(await sendToService('https://x.test/a')).toBe('OK');
    // The same plain text that sendToService returns as it is makes askService fail.
    await expect(askService('https://x.test/a')).rejects.toThrow('no JSON');

    // This fetch settles only when its signal aborts, so the call below can end only through its
    // timeout of 5 ms.
    vi.stubGlobal(
        'fetch',
        (_: string, { signal }: RequestInit) =>
            new Promise((_resolve, reject) => signal?.addEventListener('abort', () => reject(signal.reason)))
    );
    await expect(sendToService('https://x.test/a', { timeout: 5 })).rejects.toThrow();
});
