import type { Store } from './types';

interface Followed extends Store {
    subscribe(listener: () => void): () => void;
}

/** In milliseconds. What changes sooner after a drawing had to wait for it; nobody types so fast. */
const AT_ONCE = 16;
const PAUSE = 100;
const MAX_IN_A_ROW = 5;

/**
 * The store as the screens follow it. They draw at the end of every turn in which something changed. When turn follows
 * turn, as when hundreds come into a meeting, they pause between two drawings, or they would draw for half a minute.
 */
export const forScreens = <S extends Followed>(store: S): S => ({
    ...store,
    subscribe(listener: () => void) {
        let drawnAt = 0;
        let inARow = 0;
        let isInTurn = false;
        let timer: ReturnType<typeof setTimeout> | undefined;

        const tell = () => {
            listener();
            if (!isInTurn) {
                isInTurn = true;
                // Behind the drawing, which waits for the end of the turn too.
                queueMicrotask(() => {
                    isInTurn = false;
                    drawnAt = Date.now();
                });
            }
        };
        const unsubscribe = store.subscribe(() => {
            if (timer) {
                return;
            }
            if (!isInTurn) {
                inARow = Date.now() - drawnAt < AT_ONCE ? inARow + 1 : 0;
            }
            if (inARow <= MAX_IN_A_ROW) {
                tell();
            } else {
                timer = setTimeout(() => {
                    timer = undefined;
                    tell();
                }, PAUSE);
            }
        });

        return () => {
            clearTimeout(timer);
            unsubscribe();
        };
    }
});
