import { applyMiddleware } from 'redux';

import type { Middleware } from './types';

class ActionMiddlewareRegistryType {
    private middlewares: Middleware[] = [];

    register(middleware: Middleware) {
        this.middlewares.push(middleware);
    }

    /** The registered ones in their order, then the extra ones. */
    applyMiddleware(...extra: unknown[]) {
        return applyMiddleware(...([...this.middlewares, ...extra] as any[]));
    }
}

export const ActionMiddlewareRegistry = new ActionMiddlewareRegistryType();
