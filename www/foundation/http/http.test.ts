/*
 * Sends requests through a stubbed `XMLHttpRequest` whose static fields choose the ending and the
 * reply and record what was sent; the escaping is checked without it. The fields keep their values
 * from one test to the next, so a test that needs another ending sets it before it asks.
 */
import { beforeEach, expect, test, vi } from 'vitest';

import { HttpError, sendJson } from '.';
import { escapeString, unescapeObject } from './escape';

type Ending = 'load' | 'error' | 'timeout' | 'abort' | 'never';

/** Answers as the test says; like a browser it joins headers of one name. */
class Request {
    static ending: Ending = 'load';
    static reply = { status: 200, responseText: '{"status":0}' };
    static headers: Record<string, string>;
    static body?: string;

    open() {
        Request.headers = {};
    }
    abort() {
        (this as any).onabort();
    }
    setRequestHeader(name: string, value: string) {
        Request.headers[name] = [Request.headers[name], value].filter(Boolean).join(', ');
    }
    send(body?: string) {
        Request.body = body;
        Object.assign(this, Request.reply);
        // The end comes after `send` has returned, and `ending` is read only then. For 'never'
        // there is no `onnever` handler, so nothing happens.
        queueMicrotask(() => (this as any)[`on${Request.ending}`]?.());
    }
}

beforeEach(() => {
    vi.stubGlobal('XMLHttpRequest', Request);

    return () => vi.unstubAllGlobals();
});

test('a body goes as JSON, and a header of the caller takes the place of ours', async () => {
    expect(await sendJson('/a', { method: 'POST', body: { name: '安娜' } })).toEqual({ status: 0 });
    expect([Request.headers['Content-Type'], Request.body]).toEqual([
        'application/json; charset=utf-8',
        '{"name":"安娜"}'
    ]);
    await sendJson('/a', { method: 'POST', body: {}, headers: { 'Content-Type': 'text/plain' } });
    // A default header sent beside the caller's would show up here as 'application/json;
    // charset=utf-8, text/plain'.
    expect(Request.headers).toEqual({ 'Content-Type': 'text/plain' });
});

test.each<[Ending, number, string, HttpError['ending']]>([
    ['load', 403, 'Forbidden', 'status'],
    ['load', 200, '<html>', 'status'],
    ['load', 200, 'null', 'status'],
    ['error', 0, '', 'network'],
    ['timeout', 0, '', 'timeout'],
    ['abort', 0, '', 'abort']
])('a request that ends by %s with %i %j is told as such', async (how, status, responseText, ending) => {
    Request.ending = how;
    Request.reply = { status, responseText };
    const error = await sendJson('/a').then(
        () => undefined,
        (reason: HttpError) => reason
    );

    expect(error).toBeInstanceOf(HttpError);
    expect([error?.ending, error?.status, error?.text]).toEqual([ending, status, responseText]);
});

test('who asks again gets the answer also for the question that hangs', async () => {
    Request.ending = 'never';
    const first = sendJson('/a');

    // Lets the first request's microtask run while `ending` is still 'never'; without it that
    // request would load by itself.
    await Promise.resolve();
    Request.ending = 'load';
    Request.reply = { status: 200, responseText: '{"name":"安娜"}' };
    // The second request resolves the first with its own answer before aborting it, so the
    // rejection from `onabort` comes too late to count.
    expect(await Promise.all([first, sendJson('/a')])).toEqual([{ name: '安娜' }, { name: '安娜' }]);
});

test('a text comes back from its escaped form as it was', () => {
    const record = { name: `A&amp;B <"'> &#39; &lt;`, list: [{ deep: '&' }], size: 3, none: null };

    expect(escapeString(record.name)).not.toMatch(/[<>"']/);
    expect(unescapeObject({ ...record, name: escapeString(record.name), list: [{ deep: '&amp;' }] })).toEqual(record);
    // 0x1F600 and 128512 are the same character. 0x110000 lies just past the last code point,
    // 0x10ffff, where `String.fromCodePoint` would throw, so it stays as written.
    expect(unescapeObject('&#x1F600;&#128512;&nbsp;&unknown;&#x110000;')).toBe('😀😀\u00a0&unknown;&#x110000;');
});
