import type { ComponentChildren } from 'preact';

import { phone, topView, update } from './state';

let lastId = 0;

/** Thrown out of `ask` when the user closes what was asked. */
export class Cancelled extends Error {
    override message = 'cancel';
}

/** Draws something over the screens until it calls `done`. The back key cancels it. */
export function ask<Answer>(draw: (done: (answer: Answer) => void, cancel: () => void) => ComponentChildren) {
    return new Promise<Answer>((resolve, reject) => {
        const id = ++lastId;
        const close = () => {
            update(() => (phone.layers = phone.layers.filter(layer => layer.id !== id)));
            if (!phone.layers.length) {
                topView()?.frame?.focus();
            }
        };
        const cancel = () => {
            close();
            reject(new Cancelled());
        };
        const content = draw(answer => {
            close();
            resolve(answer);
        }, cancel);

        update(() => phone.layers.push({ id, content, cancel }));
    });
}

export function toast(text: string, duration = 2000) {
    const id = ++lastId;

    update(() => (phone.toast = { text, id }));
    setTimeout(() => {
        if (phone.toast?.id === id) {
            update(() => (phone.toast = undefined));
        }
    }, duration);
}
