import { equals } from './functions';
import { logger } from './logger';
import type { Observer, Store } from './types';

/** Calls each observer's listener when its selection changes, in their order. */
export function runObservers(store: Store & { subscribe(listener: () => void): unknown }, observers: Observer[]) {
    const selections = new Map<Observer, unknown>();

    store.subscribe(() => {
        for (const observer of observers) {
            try {
                const previous = selections.get(observer);
                // Read afresh: an earlier listener may have changed the state.
                const selection = observer.selector(store.getState(), previous);
                const same = observer.deepEquals ? equals(selection, previous) : selection === previous;

                if (!same) {
                    selections.set(observer, selection);
                    observer.listener(selection, store, previous);
                }
            } catch (error) {
                logger.error('A state observer failed', error);
            }
        }
    });
}
