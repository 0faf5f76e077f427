import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { playHost, type TestHost } from '../foundation/bridge/testHost';

let host: TestHost;

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
    vi.useRealTimers();
    host.restore();
});

const zip = { file_id: 'f', file_name: '计划.zip', file_type: 'zip', file_download_url: 'http://x/f' };

test.each([
    ['no user', null, zip, '用户信息获取失败'],
    ['no file', { user_id: 'u' }, null, '调用失败'],
    ['a file that the editor can not open', { user_id: 'u' }, zip, '不支持预览“计划.zip”'],
    ['no server to save to', { user_id: 'u' }, { ...zip, file_type: 'docx' }, '文档编辑器加载失败'],
    ['a server that never answers', { user_id: 'u' }, { ...zip, file_type: 'docx' }, '文档编辑器加载失败', 'http://y']
])('%s is told', async (_, user, file, text, callbackServer = '') => {
    host = playHost({
        Quorvane_Contact: { getCurrentUserInfo: () => user as never },
        Quorvane_Files: { filePreviewOnline: () => file as never }
    });
    window.archiveSettings = { documentServer: 'http://x', callbackServer };
    document.body.innerHTML = '<div id="file_preview_wrapper"></div>';
    vi.resetModules();
    await import('./main');
    await vi.advanceTimersByTimeAsync(30_000);
    expect(document.body.textContent).toContain(text);
});
