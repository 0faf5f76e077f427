import { HostError } from '../bridge/call';
import { HttpError, isUnanswered } from '../http';
import { ownText } from '../phrases';
import { Refusal, Status } from './request';

/**
 * Why something failed, for the user. A page's own text for refusals stands in for the platform's reason, except when
 * the user has no right: then trying again is no use. `offline` is for requests without an answer.
 */
export function failureText(error: unknown, refused = '', offline = refused || ownText('xhr.error')): string {
    if (error instanceof Refusal) {
        return isForbidden(error) ? ownText('xhr.notAllowed') : refused || error.message || offline;
    }

    return isUnanswered(error) ? offline : refused || String((error as Error)?.message ?? error);
}

/** The user has no right to it, and asking again won't help. */
export const isForbidden = (error: unknown) => error instanceof Refusal && error.status === Status.NOT_ALLOWED;

/** For failures that nobody caught: those of the host and of the platform concern the user. */
export const uncaughtText = (error: unknown) =>
    error instanceof HttpError || error instanceof Refusal || error instanceof HostError
        ? failureText(error)
        : undefined;
