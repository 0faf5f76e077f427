import { HttpError } from '../http';
import { ownText } from '../phrases';
import { toast } from './dialogs';

const unanswered = (error: unknown) => (error instanceof HttpError ? ownText('xhr.error') : undefined);

/** A request that fails without anyone caring for it is still told to the user, in the words that `textOf` finds. */
export function tellFailures(textOf: (error: unknown) => string | undefined = unanswered) {
    window.addEventListener('unhandledrejection', event => {
        const text = textOf(event.reason);

        if (text) {
            event.preventDefault();
            toast(text, 'error');
        }
    });
}
