/** Milliseconds; as long as a dialog that opens under the finger takes no taps. */
const DOUBLE_TAP = 350;
let first = -DOUBLE_TAP;

/** False for the second tap of a double tap, which would remove the item that moved up to the first one's place. */
export function isFirstTap() {
    const now = performance.now();

    if (now - first < DOUBLE_TAP) {
        return false;
    }
    first = now;

    return true;
}
