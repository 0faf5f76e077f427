import { HostError } from '../bridge/call';
import { HttpError, isRefusal, isUnanswered, Refusal } from '../http';
import { ownText } from '../phrases';
import { toast } from './dialogs';

/** The user has no right to it, and asking again won't help. */
export const isForbidden = (error: unknown) => isRefusal(error, 403);

/**
 * Why something failed, for the user. A page's own text for refusals stands in for the server's reason, except when the
 * user has no right: then trying again is no use. `offline` is for requests without an answer.
 */
export function failureText(error: unknown, refused = '', offline = refused || ownText('xhr.error')): string {
    if (error instanceof Refusal) {
        return isForbidden(error) ? ownText('xhr.notAllowed') : refused || error.message || offline;
    }

    return isUnanswered(error) ? offline : refused || String((error as Error)?.message ?? error);
}

/** What nobody caught is still told to the user, when it comes from a server or the host. */
export function tellFailures() {
    window.addEventListener('unhandledrejection', event => {
        const { reason } = event;

        if (reason instanceof HttpError || reason instanceof Refusal || reason instanceof HostError) {
            event.preventDefault();
            toast(failureText(reason), 'error');
        }
    });
}
