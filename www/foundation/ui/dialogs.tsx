import type { ComponentChildren } from 'preact';
import { useState } from 'preact/hooks';

import { withQuery } from '../page/address';
import { ownText } from '../phrases';
import { Button } from './Button';
import { Field } from './fields';
import { type Opened, openOverlay, openSheet } from './overlay';
import { Spinner } from './states';

interface DialogButton<T> {
    text: string;
    answer: T;
    kind?: 'main' | 'plain' | 'danger';
}

export interface DialogOptions<T> {
    title?: string;
    text?: ComponentChildren;
    buttons: DialogButton<T>[];
}

/** Apps of the page framework put no common title over what they ask. */
export const dialogStyle = { titled: true };

/** A question with any buttons. The answer is the tapped button's, or nothing when the back key closed the dialog. */
export function showDialog<T>({ title, text, buttons }: DialogOptions<T>): Opened<T> {
    const common = ownText('dialog.title');
    const heading = title ?? (dialogStyle.titled ? common : '');

    return openOverlay<T>(
        close => (
            <div class='dialog' role='alertdialog' aria-modal='true' aria-label={heading || common}>
                {heading && <h2>{heading}</h2>}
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

export interface Question {
    title?: string;
    text?: string;
    label?: string;
    value?: string;
    placeholder?: string;
    ok?: string;
    /** For longer texts, which are taken as they were typed. */
    multiline?: boolean;
    /** The address of a picture that shows the wanted text; a tap asks for a new one. */
    picture?: string;
    /** Judges the answer: a returned text says what is wrong with it and keeps the dialog open. */
    check?(text: string): unknown;
}

function Asking({ question, close }: { question: Question; close(answer?: string): void }) {
    const { title, text, label, placeholder, ok, multiline, picture, check } = question;
    const [value, setValue] = useState(question.value ?? '');
    const [wrong, setWrong] = useState('');
    const [time, setTime] = useState(Date.now);
    const answer = multiline ? value : value.trim();

    async function submit() {
        const complaint = await check?.(answer);

        if (typeof complaint === 'string') {
            setWrong(complaint);
            setTime(Date.now());
        } else {
            close(answer);
        }
    }

    return (
        <div class='dialog' role='dialog' aria-modal='true' aria-label={title ?? text}>
            {title && <h2>{title}</h2>}
            {text && <p class='dialog-text'>{text}</p>}
            {picture && (
                <button type='button' class='code-picture' onClick={() => setTime(Date.now())}>
                    <img src={withQuery(picture, { time })} alt={ownText('dialog.codeTitle')} />
                </button>
            )}
            <Field
                label={label ?? ''}
                type={multiline ? 'multiline' : 'text'}
                value={value}
                placeholder={placeholder}
                error={wrong}
                autofocus
                onChange={changed => {
                    setValue(changed);
                    setWrong('');
                }}
            />
            <div class='dialog-buttons'>
                <Button kind='plain' onClick={() => close()}>
                    {ownText('dialog.cancel')}
                </Button>
                <Button disabled={!answer} onClick={submit}>
                    {ok ?? ownText('dialog.ok')}
                </Button>
            </div>
        </div>
    );
}

/** Asks for a text; a line comes without blanks around it. Nothing when the user cancels. */
export const prompt = (question: Question) =>
    openOverlay<string>(close => <Asking question={question} close={close} />, { className: 'centred' });

/** Asks for the text in a picture that the server draws. */
export const letterCode = (picture: string, check?: Question['check']) =>
    prompt({
        title: ownText('dialog.codeTitle'),
        placeholder: ownText('dialog.codePlaceholder'),
        ok: ownText('dialog.ContinueToSend'),
        picture,
        check
    });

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

    return openSheet<T>(
        close => (
            <>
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
            </>
        ),
        title
    );
}

let message: Opened<void> | undefined;

/** A short message that goes by itself. A new one takes the place of the last. */
export function toast(
    text: string,
    kind: 'success' | 'error' | 'plain' = 'plain',
    time = 2000,
    /** The page closes with the message, and takes no more changes until then. */
    isLast = false
) {
    message?.close();
    const shown = openOverlay<void>(
        () => (
            <div class={`toast ${kind}`} role={kind === 'error' ? 'alert' : 'status'}>
                {text}
            </div>
        ),
        { className: 'passing', kind: isLast ? 'work' : 'message' }
    );

    message = shown;
    setTimeout(() => shown.close(), time);

    return shown;
}

/** Covers the page until the work has ended, or the user leaves it, and gives the work's result. */
export function loading<T>(work: Promise<T>, text = ownText('list.loading')): Promise<T> {
    const cover = openOverlay<void>(
        () => (
            <div class='busy' role='status'>
                <Spinner />
                {text}
            </div>
        ),
        { className: 'centred clear', kind: 'work' }
    );

    return work.finally(() => cover.close());
}
