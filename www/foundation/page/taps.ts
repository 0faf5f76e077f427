/** Milliseconds within which the second tap of a double tap comes. */
export const DOUBLE_TAP = 350;

let shield: HTMLElement | undefined;
let timer: ReturnType<typeof setTimeout>;

function makeShield() {
    const element = document.createElement('div');

    element.className = 'tap-shield';
    // What the first tap opened may have the focus, and with it the keyboard.
    element.addEventListener('mousedown', event => event.preventDefault());

    return element;
}

/**
 * For whatever comes over the page or goes from it. The second tap of a double tap was meant for what the first one hit,
 * and reaches neither what has come nor what lay beneath.
 */
export function shieldPage() {
    shield ??= makeShield();
    // Beside the body, whose parts are out of reach below a dialog.
    document.documentElement.append(shield);
    clearTimeout(timer);
    timer = setTimeout(() => shield?.remove(), DOUBLE_TAP);
}
