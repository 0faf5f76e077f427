/** Milliseconds within which the second tap of a double tap comes. */
export const DOUBLE_TAP = 350;

/** Without a place it covers the whole page. */
export function shield(time: number, place?: DOMRect) {
    const element = document.createElement('div');

    element.className = 'tap-shield';
    for (const side of place ? (['top', 'left', 'width', 'height'] as const) : []) {
        element.style[side] = `${place![side]}px`;
    }
    // What the first tap opened may have the focus, and with it the keyboard.
    element.addEventListener('mousedown', event => event.preventDefault());
    // Beside the body, whose parts are out of reach below a dialog.
    document.documentElement.append(element);
    setTimeout(() => element.remove(), time);
}

/**
 * For whatever comes over the page or goes from it. The second tap of a double tap was meant for what the first one hit,
 * and reaches neither what has come nor what lay beneath.
 */
export const shieldPage = () => shield(DOUBLE_TAP);

let hostPageClosed = -DOUBLE_TAP;

/** For a page of the host that closes: its buttons may have lain over the title bar, too. */
export function shieldAll() {
    hostPageClosed = performance.now();
    shieldPage();
}

/** For the title bar, which the host draws. */
export const isBarShielded = () => performance.now() - hostPageClosed < DOUBLE_TAP;
