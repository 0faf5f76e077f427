import { justTapped, shieldTapped } from '../page/tapped';
import { DOUBLE_TAP } from '../page/taps';

new MutationObserver(changes => {
    const tapped = justTapped();

    // What was tapped has left its place to something else, such as "Try again" to a list.
    if (tapped && (!tapped.isConnected || changes.some(({ nextSibling }) => nextSibling?.contains(tapped)))) {
        shieldTapped();
    }
    // A row that moves up comes under a finger that was meant for the one before it.
    for (const { nextSibling, removedNodes, target } of changes) {
        if (nextSibling && removedNodes[0]?.nodeName === 'LI') {
            const list = target as HTMLElement;
            const time = String(performance.now());

            list.dataset.moved = time;
            setTimeout(() => list.dataset.moved === time && delete list.dataset.moved, DOUBLE_TAP);
        }
    }
}).observe(document, { childList: true, subtree: true });
