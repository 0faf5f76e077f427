import type { Middleware, Observer, Reducer, RootState } from '../base/redux/types';

/**
 * The one place where features join the client. An action passes through the middleware in the order of this list and
 * observers run in it, and both are behaviour: moderation comes before tracks, the host's events near the outside,
 * reloading last. So no `reducer.ts` or `middleware.ts` is imported anywhere else.
 */
interface Feature {
    /** The feature's folder, and its part where it has two places in the chain. */
    name: string;
    middleware?: Middleware;
    observers?: Observer[];
}

export const features: Feature[] = [];

/** The type makes every slice of the state have its reducer here. */
export const reducers: { [K in keyof RootState]: Reducer<RootState[K]> } = {};
