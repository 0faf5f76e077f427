/*
 * Renders DownloadRedirect against a played host and checks that the address from the share detail
 * goes to openWebView and that the app is left.
 */
import { render } from 'preact';
import { act } from 'preact/test-utils';
import { expect, test, vi } from 'vitest';

import { playHost, settled } from '../foundation/bridge/testHost';
import { api } from './api';
import { DownloadRedirect } from './screens/DownloadRedirect';

test('inside the host the address of a link opens in the browser of the phone', async () => {
    const host = playHost();

    // The load starts with the first render, so its answer has to be in place before that.
    vi.spyOn(api, 'getShareDetailData').mockResolvedValue({ props: { appDownloadUrl: 'https://x.example/' } } as never);
    act(() => render(<DownloadRedirect />, document.body));
    await act(settled);
    await settled();
    expect(host.calls.find(({ action }) => action === 'openWebView')?.args).toEqual([
        expect.objectContaining({ url: 'https://x.example/', use_system_webview: true })
    ]);
    // The exit follows once the promise of openWebView has resolved.
    expect(host.calls.some(({ action }) => action === 'exit')).toBe(true);
    host.restore();
    vi.restoreAllMocks();
});
