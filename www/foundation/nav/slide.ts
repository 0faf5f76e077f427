const SLIDE_MS = 400;
/** The keyboard needs this long to close, and would push the sliding page about. */
const KEYBOARD_MS = 200;

const NONE = () => {};

/** Brings a slide that is under way to its end at once. */
export let finishSlide = NONE;

export const isSliding = () => finishSlide !== NONE;

/** Moves a page in, over or from under the one that leaves; `done` runs when that one is out of sight. */
export function slide(coming: HTMLElement, leaving: HTMLElement | undefined, forward: boolean, done: () => void) {
    const direction = forward ? 'forward' : 'back';
    const field = document.activeElement;
    const typing = !forward && (field instanceof HTMLInputElement || field instanceof HTMLTextAreaElement);

    coming.classList.add('current');
    const first = forward || !leaving ? coming.querySelector<HTMLElement>('[autofocus]') : null;

    // What stands alone is read from its start anyway, and a focus costs a layout of its own.
    if (first || leaving) {
        (first ?? coming).focus({ preventScroll: true });
    }
    if (!leaving) {
        return done();
    }
    const wait = typing ? KEYBOARD_MS : 0;

    coming.parentElement!.style.setProperty('--slide-wait', `${wait}ms`);
    coming.classList.add(`coming-${direction}`);
    leaving.classList.add(`leaving-${direction}`);
    leaving.classList.remove('current');
    finishSlide = () => {
        clearTimeout(timer);
        finishSlide = NONE;
        coming.classList.remove(`coming-${direction}`);
        leaving.classList.remove(`leaving-${direction}`);
        done();
    };
    const timer = setTimeout(() => finishSlide(), SLIDE_MS + wait);
}
