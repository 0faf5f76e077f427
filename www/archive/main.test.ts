import { afterEach, expect, test, vi } from 'vitest';

import { playHost, settled, type TestHost } from '../foundation/bridge/testHost';

let host: TestHost;

afterEach(() => host.restore());

const zip = { file_id: 'f', file_name: '计划.zip', file_type: 'zip', file_download_url: 'http://x/f' };

test('a document server that never answers is told', async () => {
    host = playHost({
        Quorvane_Contact: { getCurrentUserInfo: () => ({ user_id: 'u' }) as never },
        Quorvane_Files: { filePreviewOnline: () => ({ ...zip, file_type: 'docx' }) as never }
    });
    window.archiveSettings = { documentServer: 'http://x', callbackServer: 'http://x' };
    document.body.innerHTML = '<div id="file_preview_wrapper"></div>';
    vi.resetModules();
    vi.useFakeTimers();
    await import('./main');
    await vi.advanceTimersByTimeAsync(1000);
    expect(document.body.textContent).not.toContain('文档编辑器加载失败');
    await vi.advanceTimersByTimeAsync(60_000);
    vi.useRealTimers();
    expect(document.body.textContent).toContain('文档编辑器加载失败');
});

test.each([
    ['no user', null, zip, '用户信息获取失败'],
    ['no file', { user_id: 'u' }, null, '调用失败'],
    ['a file that the editor can not open', { user_id: 'u' }, zip, '不支持预览“计划.zip”'],
    ['no server to save to', { user_id: 'u' }, { ...zip, file_type: 'docx' }, '文档编辑器加载失败']
])('%s is told', async (_, user, file, text) => {
    host = playHost({
        Quorvane_Contact: { getCurrentUserInfo: () => user as never },
        Quorvane_Files: { filePreviewOnline: () => file as never }
    });
    window.archiveSettings = { documentServer: 'http://x', callbackServer: '' };
    document.body.innerHTML = '<div id="file_preview_wrapper"></div>';
    vi.resetModules();
    await import('./main');
    await settled();
    expect(document.body.textContent).toContain(text);
});
