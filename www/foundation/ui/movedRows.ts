import { DOUBLE_TAP, shieldPage } from '../page/taps';

let tapped: Element | null = null;
let since = 0;

document.addEventListener(
    'click',
    ({ target }) => {
        tapped = (target as Element).closest('button, a');
        since = performance.now();
    },
    true
);

new MutationObserver(changes => {
    // What was tapped has left its place to something else, such as "Try again" to a list.
    if (
        tapped &&
        performance.now() - since < DOUBLE_TAP &&
        (!tapped.isConnected || changes.some(({ nextSibling }) => nextSibling?.contains(tapped)))
    ) {
        tapped = null;
        shieldPage();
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
