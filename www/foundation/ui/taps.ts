/** Milliseconds; as long as a dialog that opens under the finger takes no taps. */
const DOUBLE_TAP = 350;
let first = { target: '', time: -DOUBLE_TAP };

/**
 * False for the second tap of a double tap, which would remove the item that moved up to the first one's place, or open
 * the same page twice. Taps on other targets are no part of it.
 */
export function isFirstTap(target = '') {
    const time = performance.now();

    if (target === first.target && time - first.time < DOUBLE_TAP) {
        return false;
    }
    first = { target, time };

    return true;
}
