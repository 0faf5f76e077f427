import { combineReducers } from 'redux';

import type { Reducer, RootState } from './types';

class SliceRegistryType {
    private reducers: Record<string, Reducer<any>> = {};

    /** A later registration under the same name replaces the earlier one. */
    register<K extends keyof RootState>(name: K, reducer: Reducer<RootState[K]>) {
        this.reducers[name as string] = reducer;
    }

    combineReducers(extra: Record<string, Reducer<any>> = {}) {
        return combineReducers({ ...this.reducers, ...extra } as any);
    }
}

export const SliceRegistry = new SliceRegistryType();
