import { DOUBLE_TAP } from '../page/taps';

/** A row that moves up comes under a finger that was meant for the one before it. */
new MutationObserver(changes => {
    for (const { nextSibling, removedNodes, target } of changes) {
        if (nextSibling && removedNodes[0]?.nodeName === 'LI') {
            const list = target as HTMLElement;
            const time = String(performance.now());

            list.dataset.moved = time;
            setTimeout(() => list.dataset.moved === time && delete list.dataset.moved, DOUBLE_TAP);
        }
    }
}).observe(document, { childList: true, subtree: true });
