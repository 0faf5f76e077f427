import { type ComponentChildren, render } from 'preact';

import { lockTitleBar } from '../host/titleBar';
import { goBack } from '../nav';
import { onBackKey } from '../page/backKey';
import { shieldPage } from '../page/taps';

interface OverlayOptions {
    className: string;
    /**
     * A question, which stands here if nothing else does, keeps the title bar and the page beneath out of reach until it
     * is answered; work keeps the page so until it is done, and the back key leaves the page meanwhile. A message just
     * passes, and the back key is for what lies below it.
     */
    kind?: 'question' | 'work' | 'message';
}

/** What was opened: settles with the answer, or with nothing when it was closed without one. */
export interface Opened<T> extends Promise<T | undefined> {
    close(answer?: T): void;
}

type Draw<T> = (close: (answer?: T) => void) => ComponentChildren;

const LEAVE_MS = 200;
const open: { element: HTMLElement; close(): void; kind: OverlayOptions['kind'] }[] = [];

function guardPage() {
    const waiting = open.filter(({ kind }) => kind !== 'message').pop();

    for (const child of [...document.body.children]) {
        const passing = open.some(({ element, kind }) => element === child && kind === 'message');

        child.toggleAttribute('inert', Boolean(waiting) && child !== waiting?.element && !passing);
    }
}

export function openOverlay<T>(draw: Draw<T>, { className, kind = 'question' }: OverlayOptions): Opened<T> {
    const element = document.createElement('div');
    const focused = document.activeElement as HTMLElement | null;
    const unlock = kind === 'question' ? lockTitleBar() : undefined;
    const releaseKey = kind === 'message' ? undefined : onBackKey(kind === 'work' ? leavePage : closeAll);
    let settle: (answer?: T) => void;
    const answered = new Promise<T | undefined>(resolve => {
        settle = resolve;
    });
    const close = (answer?: T) => {
        const at = open.indexOf(entry);

        if (at < 0) {
            return;
        }
        open.splice(at, 1);
        guardPage();
        releaseKey?.();
        unlock?.();
        element.classList.add('leaving');
        setTimeout(() => {
            render(null, element);
            element.remove();
        }, LEAVE_MS);
        if (kind !== 'message') {
            shieldPage();
            focused?.focus({ preventScroll: true });
        }
        settle(answer);
    };
    const entry = { element, close: () => close(), kind };

    open.push(entry);
    element.className = `modal ${className}`;
    document.body.append(element);
    render(draw(close), element);
    guardPage();
    if (kind !== 'message') {
        shieldPage();
    }
    if (kind === 'question') {
        const dialog = element.querySelector<HTMLElement>('[aria-modal]')!;

        // A screen reader begins with what the dialog is. A focused button would look chosen.
        dialog.tabIndex = -1;
        (dialog.querySelector<HTMLElement>('[autofocus]') ?? dialog).focus();
    }

    return Object.assign(answered, { close });
}

/** A whole page that slides up over everything, until its own button or the back key closes it. */
export const openPage = <T,>(draw: Draw<T>, title?: string) =>
    openOverlay<T>(
        close => (
            <div class='full-page' role='dialog' aria-modal='true' aria-label={title}>
                {draw(close)}
            </div>
        ),
        { className: 'bottom' }
    );

/** A card that slides up from below. A tap beside it closes it without an answer. */
export const openSheet = <T,>(draw: Draw<T>, title?: string, className = '') =>
    openOverlay<T>(
        close => (
            <>
                <button type='button' class='backdrop' tabIndex={-1} aria-hidden='true' onClick={() => close()} />
                <div class={`sheet ${className}`} role='dialog' aria-modal='true' aria-label={title}>
                    {draw(close)}
                </div>
            </>
        ),
        { className: 'bottom' }
    );

/** What is under way ends without the user, who sees its outcome wherever he is by then. */
function leavePage() {
    closeAll();
    goBack();
}

/** Closes every dialog, toast and sheet without an answer, as the back key does. Each gives the focus to the one below. */
function closeAll() {
    for (const overlay of [...open].reverse()) {
        overlay.close();
    }
}
