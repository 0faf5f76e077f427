/**
 * On a phone a touch belongs to the button on which it began, even if that is gone meanwhile. A browser clicks what lies
 * there at its end, such as the menu that a long press has opened, and so closes it again.
 */
let touched: Element | undefined;

addEventListener(
    'pointerdown',
    ({ target }) => {
        const part = target as Element;

        // What is drawn in a button may be drawn anew.
        touched = part.closest('[tabindex]') ?? part;
    },
    true
);
addEventListener(
    'click',
    event => {
        const clicked = event.target as Node;

        // A key clicks too, without any touch; that has no detail.
        if (event.detail && touched && !clicked.contains(touched) && !touched.contains(clicked)) {
            event.stopPropagation();
        }
    },
    true
);
