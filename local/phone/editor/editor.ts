/** Stands for the online editor: shows a document as text, and saves it soon after each change. */
import './editor.css';

import type { EditorConfig } from '../../../www/archive/config';

/** A pause this long in typing saves. */
const PAUSE = 600;

const { document: file, editorConfig }: EditorConfig = JSON.parse(decodeURIComponent(location.hash.slice(1)));
const field = document.querySelector('textarea')!;
const status = document.querySelector('[role=status]')!;
let timer: ReturnType<typeof setTimeout> | undefined;

async function open() {
    const reply = await fetch(file.url);

    if (!reply.ok) {
        throw new Error(`The document can't be read: ${reply.status}`);
    }
    field.value = await reply.text();
    field.disabled = !file.permissions.edit;
    status.textContent = '';
}

/** `keepalive` lets a page that closes end its request. */
async function save() {
    const content = field.value;

    clearTimeout(timer);
    timer = undefined;
    status.textContent = '正在保存…';

    const reply = await fetch(editorConfig.callbackUrl, {
        method: 'POST',
        headers: { 'Content-Type': 'application/json' },
        body: JSON.stringify({ key: file.key, status: 2, users: [editorConfig.user.id], content }),
        keepalive: true
    }).catch(() => undefined);

    if (field.value === content) {
        status.textContent = reply?.ok ? '已保存' : '保存失败，继续输入会重试';
    }
}

document.querySelector('b')!.textContent = file.title;
status.textContent = '加载中…';
open().catch(() => {
    status.textContent = '文档打不开';
});
field.addEventListener('input', () => {
    clearTimeout(timer);
    timer = setTimeout(save, PAUSE);
});
window.addEventListener('pagehide', () => timer && save());
