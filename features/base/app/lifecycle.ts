import type { Middleware, Store } from '../redux/types';

/**
 * A middleware that sets something up when the client starts and takes it down when it ends. `mount` gives the function
 * that takes it down; a second start without an end takes down the first one's.
 */
export function onAppLifecycle(mount: (store: Store) => (() => void) | undefined): Middleware {
    return store => {
        let unmount: (() => void) | undefined;

        return next => action => {
            const result = next(action);

            if (action.type === 'APP_WILL_MOUNT' || action.type === 'APP_WILL_UNMOUNT') {
                unmount?.();
                unmount = action.type === 'APP_WILL_MOUNT' ? mount(store) : undefined;
            }

            return result;
        };
    };
}
