import { logger } from './logger';

type Handler = (error: unknown, isFatal?: boolean) => void;

interface ErrorUtils {
    getGlobalHandler(): Handler | undefined;
    setGlobalHandler(handler: Handler): void;
}

let next: Handler | undefined;

const handler: Handler = (error, isFatal) => {
    if (isFatal) {
        logger.error(error);
    } else {
        next?.(error, isFatal);
    }
};

/** A meeting goes on after a script error, which would otherwise end the host app. */
export function ignoreFatalErrors() {
    const { ErrorUtils } = globalThis as { ErrorUtils?: ErrorUtils };

    if (ErrorUtils && ErrorUtils.getGlobalHandler() !== handler) {
        next = ErrorUtils.getGlobalHandler();
        ErrorUtils.setGlobalHandler(handler);
    }
}
