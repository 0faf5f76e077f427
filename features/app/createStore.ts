import { applyMiddleware, combineReducers, legacy_createStore } from 'redux';
import { thunk } from 'redux-thunk';

import { runObservers } from '../base/redux/runObservers';
import type { RootState, Store } from '../base/redux/types';
import { PersistedStateRegistry } from '../base/storage/PersistedStateRegistry';
import { features, persisted, reducers } from './featureList';

export type ClientStore = Store & { subscribe(listener: () => void): () => void };

for (const name of Object.keys(persisted) as (keyof RootState)[]) {
    PersistedStateRegistry.register(name, persisted[name] as any);
}

/** Waits for what was stored. It is asked for here since a phone runs a module, and so registers slices, on first use. */
export const loadStoredState = () => PersistedStateRegistry.load();

/** The one store of the client, filled with what was stored when it last ran. */
export function createStore(): ClientStore {
    const store = legacy_createStore(
        combineReducers(reducers as any),
        PersistedStateRegistry.getPersistedState() as any,
        applyMiddleware(...(features.flatMap(({ middleware = [] }) => middleware) as any[]), thunk)
    ) as unknown as ClientStore;

    runObservers(
        store,
        features.flatMap(({ observers = [] }) => observers)
    );

    return store;
}
