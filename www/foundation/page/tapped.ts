import { DOUBLE_TAP, shield } from './taps';

/** What was tapped last, where it stood then, and when. */
let tapped: { element: Element; place: DOMRect; time: number } | undefined;

document.addEventListener(
    'click',
    ({ target }) => {
        const element = (target as Element).closest('button, a') ?? (target as Element);

        tapped = { element, place: element.getBoundingClientRect(), time: performance.now() };
    },
    true
);

let latest = -DOUBLE_TAP;

for (const phase of ['mousedown', 'click']) {
    document.addEventListener(phase, () => (latest = performance.now()), true);
}

/** Whether a second tap may still come. The first one needn't be over: where a field gets the focus, a layer may close. */
export const isTapping = () => performance.now() - latest < DOUBLE_TAP;

/** What the user has tapped, as long as a second tap may still come. */
export const justTapped = () => (tapped && performance.now() - tapped.time < DOUBLE_TAP ? tapped.element : undefined);

/** For what gives way within the page. Only the place of the tap is shielded: the next one may be meant for another. */
export function shieldTapped() {
    if (tapped && justTapped()) {
        shield(tapped.time + DOUBLE_TAP - performance.now(), tapped.place);
        tapped = undefined;
    }
}
