import { HttpError } from '../http';
import { ownText } from '../phrases';
import { toast } from './dialogs';

/** A request that fails without anyone caring for it is still told to the user. */
export function tellFailures() {
    window.addEventListener('unhandledrejection', event => {
        if (event.reason instanceof HttpError) {
            event.preventDefault();
            toast(ownText('xhr.error'), 'error');
        }
    });
}
