import isEqual from 'lodash-es/isEqual';

import type { Observer, RootState } from './types';

export const equals = (a: unknown, b: unknown): boolean => isEqual(a, b);

/** Sets one field on a copy; the very same object comes back when nothing changes. Nothing (undefined) removes. */
export function set<S extends object, K extends keyof S>(state: S, field: K, value: S[K] | undefined): S {
    return assign(state, { [field]: value } as unknown as Partial<S>);
}

/** `set` for several fields with at most one copy. */
export function assign<S extends object>(state: S, source: Partial<S>): S {
    let result = state;

    for (const field of Object.keys(source) as (keyof S)[]) {
        const value = source[field];

        if (result[field] === value) {
            continue;
        }
        if (result === state) {
            result = { ...state };
        }
        if (value === undefined) {
            delete result[field];
        } else {
            result[field] = value as S[keyof S];
        }
    }

    return result;
}

/** A selector that works its result out anew only when a part of the state that it needs is another one. */
export function derive<Parts extends unknown[], Result>(
    select: (state: RootState) => readonly [...Parts],
    combine: (...parts: Parts) => Result
): (state: RootState) => Result {
    let last: { parts: readonly [...Parts]; result: Result } | undefined;

    return state => {
        const parts = select(state);

        if (!last || parts.some((part, index) => part !== last?.parts[index])) {
            last = { parts, result: combine(...parts) };
        }

        return last.result;
    };
}

/** Types an observer's listener by its selector. */
export function observe<S>(
    selector: Observer<S>['selector'],
    listener: Observer<S>['listener'],
    options: { deepEquals?: boolean } = {}
): Observer<S> {
    return { selector, listener, ...options };
}
