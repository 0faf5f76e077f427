import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { playHost, type TestHost } from '../bridge/testHost';
import { $q6e, unwrap } from '.';

const { init, error, exec, dialog, file, header } = $q6e;
const errors: string[] = [];
let host: TestHost;

beforeEach(async () => {
    host = playHost({
        Quorvane_Auth: { getUserTicket: () => Promise.reject('no session') },
        Quorvane_DeviceInfo: { getPedometerData: () => new Promise(() => undefined) },
        Quorvane_EventLog: {
            getTodayUseDuration: () => new Promise(resolve => setTimeout(resolve, 200, { duration: 1 }))
        }
    });
    errors.length = 0;
    error(text => errors.push(text));
    init();
    await $q6e.ready();
});
afterEach(() => {
    vi.useRealTimers();
    host.restore();
});

const inner = { media_ids: ['m'] };

test.each([
    ['a record', { a: 1 }, { result: { a: 1 } }, { a: 1 }],
    ['the JSON text of a record', '{"a":1}', { a: 1 }, { a: 1 }],
    ['a list with one number', [5], { result: [5] }, [5]],
    ['other text', 'plain', { result: 'plain' }, 'plain'],
    ['a number', 7, 7, 7],
    ['nothing', null, null, null],
    ['a record with a result of its own', { result: inner }, { result: { result: inner } }, inner],
    ['the same as text', JSON.stringify({ result: inner }), { result: inner }, inner],
    ['a result beside a code', { code: 0, result: [] }, { result: { code: 0, result: [] } }, { code: 0, result: [] }]
])('%s as a reply', async (_, reply, answer, meant) => {
    host.restore();
    host = playHost({ Quorvane_Org: { getCurrentOrg: () => reply as never } });
    const heard: unknown[] = [];

    expect(await exec('Quorvane_Org', 'getCurrentOrg', [], value => heard.push(value))).toEqual(answer);
    expect(heard).toEqual([answer]);
    expect(unwrap(answer as object)).toEqual(meant);
});

test('a failure reaches the promise, the callback and the error callback; other calls go on', async () => {
    const failed: unknown[] = [];

    await expect($q6e.auth.getUserTicket()).rejects.toBe('no session');
    $q6e.auth.getUserTicket({ fail: reason => failed.push(reason) });
    await vi.waitFor(() => expect(failed).toEqual(['no session']));
    expect(errors[0]).toBe('Quorvane_Auth.getUserTicket 调用失败: no session');

    // A bridge that can't be called at all.
    delete window.quorvane;
    await expect($q6e.device.getDeviceInfo()).rejects.toThrow('not available');
});

test('a call ends by its time-out; a late answer still reaches the callback', async () => {
    const heard: unknown[] = [];

    init({ timeout: 20 });
    await expect($q6e.device.getPedometerData({ fail: reason => heard.push(reason) })).rejects.toBe('接口调用超时');
    await expect($q6e.eventLog.getTodayUseDuration({ success: ({ result }) => heard.push(result) })).rejects.toBe(
        '接口调用超时'
    );
    await vi.waitFor(() => expect(heard).toEqual(['接口调用超时', { duration: 1 }]));

    vi.useFakeTimers();
    init({ timeout: 0 });
    const call = expect($q6e.device.getPedometerData()).rejects.toBe('接口调用超时');
    const settled = vi.fn();

    exec('Quorvane_DeviceInfo', 'getPedometerData', [], settled, settled, false);
    await vi.advanceTimersByTimeAsync(4999);
    expect(vi.getTimerCount()).toBe(1);
    await vi.advanceTimersByTimeAsync(1);
    await call;
    await vi.advanceTimersByTimeAsync(1e6);
    expect(settled).not.toHaveBeenCalled();
});

test('a search bar answers again and again, its promise once', async () => {
    const heard: unknown[] = [];
    const first = header.showSearchBar({ success: ({ result }) => heard.push(result?.content) });

    await vi.waitFor(() => expect(host.calls).toHaveLength(1));
    host.send('Quorvane_WebView', 'searchBar', { action: 'input', content: 'a' });
    host.send('Quorvane_WebView', 'searchBar', { action: 'input', content: 'ab' });
    expect(unwrap(await first).content).toBe('a');
    expect(heard).toEqual(['a', 'ab']);
});

test('answers made up for development stand before those of the host, unless they are empty', async () => {
    init({
        mock: true,
        mockData: {
            barcode_scanner: { scanner: () => 'code' },
            dialog: {
                showModal: () => null,
                showActionSheet: () => {
                    throw new Error('a mistake in the mock');
                }
            }
        }
    });
    expect(await $q6e.scan.scanner()).toBe('code');
    expect(await dialog.showActionSheet({})).toEqual({});
    expect(host.calls).toEqual([]);
    await dialog.showModal({});
    expect(host.calls).toHaveLength(1);
    init({ mock: true, mockData: {} });
});

test.each([
    [200, 'success'],
    [500, 'fail']
])('an upload answered with %i ends in "%s"', async (responseCode, end) => {
    const heard: unknown[] = [];
    const result = { responseCode, response: '{}', bytesSent: 10 };
    let sent: unknown[] = [];

    window.quorvane!.FileTransfer = class {
        onprogress: ((event: any) => void) | null = null;
        upload = (...args: unknown[]) => {
            sent = args;
            this.onprogress?.({ loaded: 5, total: 10 });
            (args[2] as (result: unknown) => void)(result);
        };
        download() {}
        abort() {}
    };
    const upload = file
        .upload(
            {
                fileURL: 'file:///a.jpg',
                server: 'http://x/ä',
                progress: (...bytes) => heard.push(bytes),
                success: () => heard.push('success'),
                fail: () => heard.push('fail'),
                trustAllHosts: true
            } as Parameters<typeof file.upload>[0],
            { headers: { 'X-QV-TOKEN': '$AuthToken$' } }
        )
        .then(
            () => 'success',
            () => 'fail'
        );

    expect(await upload).toBe(end);
    expect(heard).toEqual([[5, 10], end]);
    expect(sent[1]).toBe('http://x/%C3%A4');
    expect(sent[4]).toMatchObject({ headers: { 'X-QV-TOKEN': '$AuthToken$' } });
    // Never trusts a server without a good certificate.
    expect(sent[5]).toBe(false);
});

test('the log is silent until asked for, and never tells arguments or replies', async () => {
    const lines: unknown[] = [];

    for (const stream of ['log', 'warn', 'error'] as const) {
        vi.spyOn(console, stream).mockImplementation(line => lines.push(line));
    }
    host.restore();
    host = playHost({ Quorvane_Auth: { getUserTicket: () => ({ user_ticket: 'secret-ticket' }) } });
    await $q6e.auth.getUserTicket();
    expect(lines).toEqual([]);
    init({ debug: true });
    await $q6e.auth.getUserTicket();
    await $q6e.config({ access_key: 'secret-key', nonce: '', timestamp: 1, signature: '' });
    expect(lines).toContain('Quorvane JS-SDK [Warn]: Quorvane_Auth.getUserTicket 调用成功');
    expect(lines.join()).not.toContain('secret');
    vi.restoreAllMocks();
});
