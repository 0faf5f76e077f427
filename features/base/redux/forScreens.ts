import type { Dispatch, Store, Thunk } from './types';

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
 * Whatever the user does on them ends the pause: a field that still showed its old text would put it over a new letter.
 */
export function forScreens<S extends Followed>(store: S): S {
    const paused = new Set<() => void>();

    const dispatch = (action: Thunk<unknown>) => {
        const result = store.dispatch(action);

        for (const tell of [...paused]) {
            tell();
        }

        return result;
    };

    return {
        ...store,
        dispatch: dispatch as Dispatch,
        subscribe(listener: () => void) {
            let drawnAt = 0;
            let inARow = 0;
            let isInTurn = false;
            let timer: ReturnType<typeof setTimeout> | undefined;

            const tell = () => {
                paused.delete(tell);
                clearTimeout(timer);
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
                if (paused.has(tell)) {
                    return;
                }
                if (!isInTurn) {
                    inARow = Date.now() - drawnAt < AT_ONCE ? inARow + 1 : 0;
                }
                if (inARow <= MAX_IN_A_ROW) {
                    tell();
                } else {
                    paused.add(tell);
                    timer = setTimeout(tell, PAUSE);
                }
            });

            return () => {
                paused.delete(tell);
                clearTimeout(timer);
                unsubscribe();
            };
        }
    };
}
