import { useContext, useLayoutEffect, useRef } from 'preact/hooks';

import { changeTitleBar, publishButtons, setTitleBar, type TitleBar } from '../host/titleBar';
import { isTapping } from '../page/tapped';
import { shieldPage } from '../page/taps';
import { ScreenContext, type ShownListener } from './screen';
import { goBack, takeBackKey } from './stack';

/**
 * Runs each time the screen comes to the front: load here, and look at `visit.again` to keep what is still good. A
 * returned function runs when the screen is covered or closed.
 */
export function useShown(run: ShownListener) {
    const screen = useContext(ScreenContext);
    const latest = useRef(run);

    latest.current = run;
    useLayoutEffect(() => screen.listen({ run: visit => latest.current(visit) }), [screen]);
}

/** For the end of a request: whether the user is still on this screen, or has gone elsewhere meanwhile. */
export function useHere() {
    const screen = useContext(ScreenContext);

    return () => screen.front;
}

/** The first tap on a page gives it the focus, too, and may take it back for a moment. */
const GLANCE_MS = 500;

/**
 * Runs when the user comes back from another web view, a page of the host or another app, maybe after a night: anything
 * may have changed.
 */
export function useReturn(run: () => void) {
    const latest = useRef(run);

    latest.current = run;
    useLayoutEffect(() => {
        let left = Number.POSITIVE_INFINITY;
        const comeBack = () => {
            const isReturn = Date.now() - left > GLANCE_MS;

            left = Number.POSITIVE_INFINITY;
            if (isReturn) {
                latest.current();
            }
        };
        const hears: [EventTarget, string, () => void][] = [
            [window, 'blur', () => (left = Date.now())],
            [window, 'focus', comeBack],
            [document, 'pause', () => (left = 0)],
            [document, 'resume', comeBack]
        ];

        for (const [target, name, hear] of hears) {
            target.addEventListener(name, hear);
        }

        return () => {
            for (const [target, name, hear] of hears) {
                target.removeEventListener(name, hear);
            }
        };
    }, []);
}

/** The host's title bar while this screen is in front; it follows the screen's state. */
export function useTitleBar(bar: TitleBar) {
    const screen = useContext(ScreenContext);
    const latest = useRef(bar);

    latest.current = bar;
    useShown(() => {
        publishButtons(latest.current);
        setTitleBar(latest.current);
    });
    useLayoutEffect(() => {
        if (screen.front) {
            publishButtons(bar);
            changeTitleBar(bar);
        }
    });
}

/** Takes the back key while this screen is in front. */
export function useBackKey(run: () => void) {
    const latest = useRef(run);

    latest.current = run;
    useShown(() => takeBackKey(() => latest.current()));
}

/** For what lies over a part of the screen: the back key closes it, and a double tap hits only what lay there first. */
export function useLayer(onClose: () => void) {
    useBackKey(onClose);
    useLayoutEffect(() => {
        shieldPage();

        // The back key uncovers the page without a tap.
        return () => {
            if (isTapping()) {
                shieldPage();
            }
        };
    }, []);
}

/**
 * `goBack` for the end of a request. By then the user may have left this screen, and nothing closes; one that is covered
 * closes when it comes to the front again.
 */
export function useClose() {
    const screen = useContext(ScreenContext);
    const closed = useRef<{ result?: unknown }>(undefined);

    useShown(() => {
        if (closed.current) {
            goBack(closed.current.result);
        }
    });

    return (result?: unknown) => {
        if (!closed.current && screen.front) {
            goBack(result);
        }
        closed.current ??= { result };
    };
}
