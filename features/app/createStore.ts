import { legacy_createStore } from 'redux';
import { thunk } from 'redux-thunk';

import { ActionMiddlewareRegistry } from '../base/redux/ActionMiddlewareRegistry';
import { SliceRegistry } from '../base/redux/SliceRegistry';
import { StateObserverRegistry } from '../base/redux/StateObserverRegistry';
import type { RootState, Store } from '../base/redux/types';
import { PersistedStateRegistry } from '../base/storage/PersistedStateRegistry';
import { features, persisted, reducers } from './featureList';

export type ClientStore = Store & { subscribe(listener: () => void): () => void };

for (const { middleware, observers = [] } of features) {
    if (middleware) {
        ActionMiddlewareRegistry.register(middleware);
    }
    for (const { deepEquals, listener, selector } of observers) {
        StateObserverRegistry.register(selector, listener, { deepEquals });
    }
}
for (const name of Object.keys(reducers) as (keyof RootState)[]) {
    SliceRegistry.register(name, reducers[name] as any);
}
for (const name of Object.keys(persisted) as (keyof RootState)[]) {
    PersistedStateRegistry.register(name, persisted[name] as any);
}

/** Waits for what was stored. It is asked for here since a phone runs a module, and so registers slices, on first use. */
export const loadStoredState = () => PersistedStateRegistry.load();

/** The one store of the client, filled with what was stored when it last ran. */
export function createStore(): ClientStore {
    const store = legacy_createStore(
        SliceRegistry.combineReducers(),
        PersistedStateRegistry.getPersistedState() as any,
        ActionMiddlewareRegistry.applyMiddleware(thunk)
    ) as unknown as ClientStore;

    StateObserverRegistry.subscribe(store);

    return store;
}
