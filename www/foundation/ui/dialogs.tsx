import type { ComponentChildren } from 'preact';

import { ownText } from '../phrases';
import { Button } from './Button';
import { closeAll, type Opened, openOverlay } from './overlay';
import { Spinner } from './states';

export { closeAll };

export interface DialogButton<T> {
    text: string;
    answer: T;
    kind?: 'main' | 'plain' | 'danger';
}

export interface DialogOptions<T> {
    title?: string;
    text?: ComponentChildren;
    buttons: DialogButton<T>[];
}

/** A question with any buttons. The answer is the tapped button's, or nothing when the back key closed the dialog. */
export function showDialog<T>({ title, text, buttons }: DialogOptions<T>): Opened<T> {
    return openOverlay<T>(
        close => (
            <div class='dialog' role='alertdialog' aria-modal='true' aria-label={title ?? ownText('dialog.title')}>
                <h2>{title ?? ownText('dialog.title')}</h2>
                {text && <div class='dialog-text'>{text}</div>}
                <div class='dialog-buttons'>
                    {buttons.map(button => (
                        <Button key={button.text} kind={button.kind ?? 'plain'} onClick={() => close(button.answer)}>
                            {button.text}
                        </Button>
                    ))}
                </div>
            </div>
        ),
        { className: 'centred' }
    );
}

interface Labels {
    title?: string;
    ok?: string;
    cancel?: string;
    /** The action can't be undone. */
    danger?: boolean;
}

/** `if (await confirm('Delete this?')) …`: true for OK, false for Cancel, nothing for the back key. */
export const confirm = (text: string, { title, ok, cancel, danger }: Labels = {}) =>
    showDialog({
        title,
        text,
        buttons: [
            { text: cancel ?? ownText('dialog.cancel'), answer: false },
            { text: ok ?? ownText('dialog.ok'), answer: true, kind: danger ? 'danger' : 'main' }
        ]
    });

/** True once it was read and OK tapped. */
export const alert = (text: string, { title, ok }: Labels = {}) =>
    showDialog({ title, text, buttons: [{ text: ok ?? ownText('dialog.ok'), answer: true, kind: 'main' }] });

export interface Choice<T> {
    text: string;
    value: T;
    danger?: boolean;
}

/** A sheet of choices from below; nothing when the user cancels. */
export function choose<T>(choices: Choice<T>[], title?: string): Promise<T | undefined> {
    if (!choices.length) {
        return Promise.resolve(undefined);
    }

    return openOverlay<T>(
        close => (
            <>
                <button type='button' class='backdrop' tabIndex={-1} aria-hidden='true' onClick={() => close()} />
                <div class='sheet' role='dialog' aria-modal='true' aria-label={title}>
                    {title && <p class='sheet-title'>{title}</p>}
                    {choices.map(choice => (
                        <button
                            type='button'
                            key={choice.text}
                            class={choice.danger ? 'danger' : undefined}
                            onClick={() => close(choice.value)}
                        >
                            {choice.text}
                        </button>
                    ))}
                    <button type='button' class='sheet-cancel' onClick={() => close()}>
                        {ownText('dialog.cancel')}
                    </button>
                </div>
            </>
        ),
        { className: 'bottom' }
    );
}

let message: Opened<void> | undefined;

/** A short message that goes by itself. A new one takes the place of the last. */
export function toast(text: string, kind: 'success' | 'error' | 'plain' = 'plain', time = 2000) {
    message?.close();
    const shown = openOverlay<void>(
        () => (
            <div class={`toast ${kind}`} role={kind === 'error' ? 'alert' : 'status'}>
                {text}
            </div>
        ),
        { className: 'passing', waits: false }
    );

    message = shown;
    setTimeout(() => shown.close(), time);

    return shown;
}

/** Covers the page while something must finish: `const busy = loading(); … busy.close();` */
export const loading = (text = ownText('list.loading')) =>
    openOverlay<void>(
        () => (
            <div class='busy' role='status'>
                <Spinner />
                {text}
            </div>
        ),
        { className: 'centred clear', waits: false }
    );
