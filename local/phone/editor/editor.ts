/** Stands for the online editor: shows a document as text, and saves it soon after each change. */
import './editor.css';

import type { EditorConfig } from '../../../www/archive/config';

/** Milliseconds: a pause this long in typing saves. */
const PAUSE = 600;
/** So long after a failure it is tried again. */
const RETRY = 3000;
/** A save that takes longer has failed. */
const PATIENCE = 10_000;

const { document: file, editorConfig }: EditorConfig = JSON.parse(decodeURIComponent(location.hash.slice(1)));
const field = document.querySelector('textarea')!;
const status = document.querySelector('[role=status]')!;
let timer: ReturnType<typeof setTimeout> | undefined;
/** What the server has. */
let saved = '';
let isSaving = false;

async function open() {
    const reply = await fetch(file.url);

    if (!reply.ok) {
        throw new Error(`The document can't be read: ${reply.status}`);
    }
    field.value = await reply.text();
    saved = field.value;
    field.disabled = !file.permissions.edit;
    status.textContent = '';
}

/** One at a time, so that the newest text is the last to arrive. `keepalive` lets a page that closes end its request. */
async function save() {
    const content = field.value;

    clearTimeout(timer);
    isSaving = true;
    status.textContent = '正在保存…';

    const reply = await fetch(editorConfig.callbackUrl, {
        method: 'POST',
        headers: { 'Content-Type': 'application/json' },
        body: JSON.stringify({ key: file.key, status: 2, users: [editorConfig.user.id], content }),
        keepalive: true,
        signal: AbortSignal.timeout(PATIENCE)
    }).catch(() => undefined);

    isSaving = false;
    if (reply?.ok) {
        saved = content;
        status.textContent = '已保存';
    } else {
        status.textContent = '保存失败，稍后自动重试';
    }
    if (field.value !== saved) {
        timer = setTimeout(save, reply?.ok ? PAUSE : RETRY);
    }
}

document.querySelector('b')!.textContent = file.title;
status.textContent = '加载中…';
open().catch(() => {
    status.textContent = '文档打不开';
});
field.addEventListener('input', () => {
    if (!isSaving) {
        clearTimeout(timer);
        timer = setTimeout(save, PAUSE);
    }
});
window.addEventListener('pagehide', () => field.value !== saved && save());
