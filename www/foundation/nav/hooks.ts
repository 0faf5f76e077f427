import { useContext, useEffect, useLayoutEffect, useRef, useState } from 'preact/hooks';

import { publishButtons, setTitleBar, type TitleBar } from '../host/titleBar';
import { onBackKey } from '../page/backKey';
import { ScreenContext, type ShownListener } from './screen';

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

/** Whether this screen is the one in front. */
export function useFront() {
    const [front, setFront] = useState(useContext(ScreenContext).front);

    useShown(() => {
        setFront(true);

        return () => setFront(false);
    });

    return front;
}

/** The host's title bar while this screen is in front; it follows the screen's state. */
export function useTitleBar(bar: TitleBar) {
    const front = useFront();

    // The functions behind the buttons are those of the last drawing, also when the bar looks the same.
    useLayoutEffect(() => {
        if (front) {
            publishButtons(bar);
        }
    });
    useEffect(() => {
        if (front) {
            setTitleBar(bar);
        }
    }, [front, JSON.stringify(bar)]);
}

/** Takes the back key while this screen is in front. */
export function useBackKey(run: () => void) {
    const latest = useRef(run);

    latest.current = run;
    useShown(() => onBackKey(() => latest.current()));
}
