/*
 * Holds the shared pieces of the phone's own screens: drawn portraits, a full screen, a sheet and
 * the questions put to the user. The frames keep no state and never close themselves; they only
 * call what they were given. The questions hand a drawing to `ask` and get their answer when a
 * button in it calls `done`, so a caller can simply wait for the result.
 */
import type { ComponentChildren } from 'preact';

import { portrait } from '../../servers/media/portrait';
import { ask } from '../layers';
import { t } from '../texts';
import { Icon } from './icons';

/** As a `ref`. A function made anew at each drawing would take the focus back each time. */
export const takeFocus = (field: HTMLElement | null) => field?.focus();

/**
 * The drawing is made from the name alone and needs no request. It has to be encoded, since a bare
 * "#" in the SVG, as in a colour, would end the data URL there.
 */
export const drawnPicture = (name: string) => `data:image/svg+xml,${encodeURIComponent(portrait(name))}`;

/**
 * The empty `alt` marks the picture as decoration, so the name has to stand as text beside it if
 * it is to be read out.
 */
export const Avatar = ({ name, size = 40 }: { name: string; size?: number }) => (
    <img class='avatar' width={size} height={size} alt='' src={drawnPicture(name)} />
);

/** A whole screen of the phone itself, above the page that asked for it. */
export function Screen(props: {
    title: string;
    onClose(): void;
    /**
     * Without it the header has no button on the right, and closing is the only way out that the
     * screen offers.
     */
    onDone?(): void;
    doneLabel?: string;
    children: ComponentChildren;
}) {
    return (
        <section class='own-screen' role='dialog' aria-label={props.title}>
            <header>
                <button type='button' class='plain' onClick={props.onClose} aria-label={t('cancel')}>
                    <Icon name='close' />
                </button>
                <h2>{props.title}</h2>
                {props.onDone && (
                    <button type='button' class='plain done' onClick={props.onDone}>
                        {props.doneLabel ?? t('done')}
                    </button>
                )}
            </header>
            <div class='own-screen-body'>{props.children}</div>
        </section>
    );
}

/**
 * The backdrop is a button beside the sheet, not around it, so taps inside the sheet don't reach
 * `onClose`. The sheet stays until the owner removes it.
 */
export const Sheet = ({ onClose, children }: { onClose(): void; children: ComponentChildren }) => (
    <div class='shade'>
        <button type='button' class='backdrop' aria-label={t('cancel')} onClick={onClose} />
        <div class='sheet' role='dialog'>
            {children}
        </div>
    </div>
);

interface DialogOptions {
    title?: string;
    content?: string;
    /**
     * The label of the button that says no. Without it that button is not drawn, and the dialog
     * can only be confirmed.
     */
    cancel?: string;
    confirm?: string;
    /** Asks for a text, with this one to begin with. */
    input?: string;
}

/** Answers the text, "" without one, or nothing when the user said no. */
export const askDialog = ({ title, content, cancel, confirm = t('ok'), input }: DialogOptions) =>
    ask<string | undefined>(done => {
        // Confirming goes through the form, so the Enter key in the text field does the same as
        // the button.
        const submit = (event: SubmitEvent) => {
            event.preventDefault();
            // The field is there only if `input` was given. Without it `get` returns null, which
            // becomes "", so a plain yes can still be told from the undefined of a no. Callers
            // must compare with undefined, because "" is a yes as well.
            done(String(new FormData(event.currentTarget as HTMLFormElement).get('text') ?? ''));
        };

        return (
            <div class='shade middle' role='alertdialog' aria-label={title ?? content}>
                <form class='dialog' onSubmit={submit}>
                    {title && <h2>{title}</h2>}
                    {content && <p>{content}</p>}
                    {input !== undefined && (
                        <input name='text' value={input} ref={takeFocus} aria-label={title} autocomplete='off' />
                    )}
                    <footer>
                        {cancel && (
                            <button type='button' onClick={() => done(undefined)}>
                                {cancel}
                            </button>
                        )}
                        <button type='submit' class='strong'>
                            {confirm}
                        </button>
                    </footer>
                </form>
            </div>
        );
    });

/** A dialog of the system with buttons of the asker's choice; answers the index. */
export const askButtons = (title: string, text: string, buttons: string[]) =>
    ask<number>(done => (
        <div class='shade middle' role='alertdialog' aria-label={title}>
            <div class='dialog'>
                <h2>{title}</h2>
                <p>{text}</p>
                <footer>
                    {buttons.map((button, index) => (
                        <button
                            type='button'
                            key={button}
                            class={index === buttons.length - 1 ? 'strong' : undefined}
                            onClick={() => done(index)}
                        >
                            {button}
                        </button>
                    ))}
                </footer>
            </div>
        </div>
    ));

/**
 * Answers the index in `items`, counted from 0, so the first choice is a falsy value. The backdrop
 * and the last row call `cancel` instead of `done`: unlike the no of `askDialog`, giving up here
 * is not an answer.
 */
export const askChoice = (title: string | undefined, items: string[]) =>
    ask<number>((done, cancel) => (
        <Sheet onClose={cancel}>
            {title && <h2 class='sheet-title'>{title}</h2>}
            {items.map((item, index) => (
                <button type='button' class='row' key={item} onClick={() => done(index)}>
                    {item}
                </button>
            ))}
            <button type='button' class='row quiet' onClick={cancel}>
                {t('cancel')}
            </button>
        </Sheet>
    ));
