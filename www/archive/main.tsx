import './archive.css';

import { type ComponentChildren, render } from 'preact';

import { callHost } from '../foundation/bridge/call';
import { joinUrl } from '../foundation/page/address';
import { listenToBackKey } from '../foundation/page/backKey';
import { setLanguage } from '../foundation/phrases';
import { alert, Empty, Failed, Loading } from '../foundation/ui';
import { type EditorConfig, editorConfig } from './config';

declare global {
    interface Window {
        /** What the editor's script offers. */
        DocsAPI?: { DocEditor: new (element: string, config: EditorConfig) => unknown };
    }
}

/** The element that the editor takes for itself. */
const FRAME = 'file_preview_wrapper';
const show = (content: ComponentChildren) => render(content, document.getElementById(FRAME)!);

const { documentServer, callbackServer } = window.archiveSettings;

/** In milliseconds: a server that accepts a request may still never answer it. */
const PATIENCE = 30_000;

/** Asks for the editor's script, which lies on another server. */
const loadEditor = () =>
    new Promise<void>((resolve, reject) => {
        const script = document.createElement('script');

        script.src = joinUrl(documentServer, '/web-apps/apps/api/documents/api.js');
        script.onload = () => (window.DocsAPI ? resolve() : reject());
        script.onerror = reject;
        setTimeout(reject, PATIENCE);
        document.head.append(script);
    });

/** Tells when the host gives no answer, or an empty one. */
async function answerOf<T>(asked: Promise<T>, failure: string) {
    const answer = await asked.catch(() => undefined);

    if (!answer) {
        await alert(failure);
    }

    return answer;
}

async function open(config: EditorConfig) {
    show(<Loading />);
    // Without an address to save to, the user's changes would be lost.
    const isReady = await (documentServer && callbackServer ? loadEditor() : Promise.reject()).then(
        () => true,
        () => false
    );

    show(isReady ? null : <Failed text='文档编辑器加载失败' onRetry={() => open(config)} />);
    if (isReady) {
        new window.DocsAPI!.DocEditor(FRAME, config);
    }
}

async function start() {
    const asked = callHost('Quorvane_Contact', 'getCurrentUserInfo');

    show(<Loading />);
    callHost('Quorvane_WebView', 'title', 'onlyoffice').catch(() => undefined);
    callHost('Quorvane_WebView', 'clearRightButtons').catch(() => undefined);

    const user = await answerOf(asked, '用户信息获取失败');
    const file = user && (await answerOf(callHost('Quorvane_Files', 'filePreviewOnline'), '调用失败'));

    if (!file) {
        show(<Failed onRetry={start} />);

        return;
    }
    const config = editorConfig(user, file, callbackServer);

    if (config) {
        await open(config);
    } else {
        show(<Empty text={`不支持预览“${file.file_name}”`} />);
    }
}

setLanguage('zh-CN');
listenToBackKey('event');
start();
