/**
 * On a phone a touch belongs to the view on which it began. A browser clicks what lies there at its end, such as the menu
 * that a long press has opened, and so closes it again.
 */
let touched: Node | undefined;

addEventListener('pointerdown', ({ target }) => (touched = target as Node), true);
addEventListener(
    'click',
    event => {
        const clicked = event.target as Node;

        // A key clicks too, without any touch; that has no detail.
        if (event.detail && touched?.isConnected && !clicked.contains(touched) && !touched.contains(clicked)) {
            event.stopPropagation();
        }
    },
    true
);
