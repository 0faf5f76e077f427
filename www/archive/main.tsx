import './archive.css';

import { callHost } from '../foundation/bridge/call';
import { joinUrl } from '../foundation/page/address';
import { listenToBackKey } from '../foundation/page/backKey';
import { setLanguage } from '../foundation/phrases';
import { alert, confirm } from '../foundation/ui';
import { type EditorConfig, editorConfig } from './config';

declare global {
    interface Window {
        /** What the editor's script offers. */
        DocsAPI?: { DocEditor: new (element: string, config: EditorConfig) => unknown };
    }
}

const { documentServer, callbackServer } = window.archiveSettings;

/** Asks for the editor's script, which lies on another server. */
const loadEditor = () =>
    new Promise<void>((resolve, reject) => {
        const script = document.createElement('script');

        script.src = joinUrl(documentServer, '/web-apps/apps/api/documents/api.js');
        script.onload = () => (window.DocsAPI ? resolve() : reject());
        script.onerror = reject;
        document.head.append(script);
    });

const told = (text: string) => async () => {
    await alert(text);
};

async function open(config: EditorConfig): Promise<void> {
    try {
        // Without an address to save to, the user's changes would be lost.
        await (documentServer && callbackServer ? loadEditor() : Promise.reject());
    } catch {
        if (await confirm('文档编辑器加载失败', { ok: '重试' })) {
            await open(config);
        }

        return;
    }
    new window.DocsAPI!.DocEditor('file_preview_wrapper', config);
}

async function start() {
    const asked = callHost('Quorvane_Contact', 'getCurrentUserInfo');

    callHost('Quorvane_WebView', 'title', 'onlyoffice').catch(() => undefined);
    callHost('Quorvane_WebView', 'clearRightButtons').catch(() => undefined);

    const user = await asked.catch(told('用户信息获取失败'));
    const file = user && (await callHost('Quorvane_Files', 'filePreviewOnline').catch(told('调用失败')));
    const config = user && file && editorConfig(user, file, callbackServer);

    if (config) {
        await open(config);
    }
}

setLanguage('zh-CN');
listenToBackKey('event');
start();
