/*
 * Keeps pairs of selector and listener, and runs a listener when its selection differs from the
 * last one. One store subscription serves them all, in the order of registration. At least one has
 * to be registered before `subscribe`, which otherwise does nothing; later ones then join in by
 * themselves.
 */
import { equals } from './functions';
import { logger } from './logger';
import type { Observer, Store } from './types';

class StateObserverRegistryType {
    private observers: Observer[] = [];

    register<S>(
        selector: Observer<S>['selector'],
        listener: Observer<S>['listener'],
        options: { deepEquals?: boolean } = {}
    ) {
        if (typeof selector !== 'function' || typeof listener !== 'function') {
            throw new Error('Invalid selector or listener!');
        }
        this.observers.push({ selector, listener, ...options });
    }

    subscribe(store: Store & { subscribe(listener: () => void): unknown }) {
        if (this.observers.length > 0) {
            // Each subscription has its own memory, so two stores don't mix. It starts empty: a
            // first selection of undefined calls no listener.
            const selections = new Map<Observer, unknown>();

            store.subscribe(() => this.handleChange(store, selections));
        }
    }

    private handleChange(store: Store, selections: Map<Observer, unknown>) {
        for (const observer of this.observers) {
            try {
                const previous = selections.get(observer);
                // Read afresh: an earlier listener may have changed the state.
                const selection = observer.selector(store.getState(), previous);
                const same = observer.deepEquals ? equals(selection, previous) : selection === previous;

                if (!same) {
                    // Noted before the listener runs: if that dispatches, this method is entered
                    // again and must not find the old selection.
                    selections.set(observer, selection);
                    observer.listener(selection, store, previous);
                }
            } catch (error) {
                logger.error('A state observer failed', error);
            }
        }
    }
}

export const StateObserverRegistry = new StateObserverRegistryType();
