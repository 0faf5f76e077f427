import { isFirst, useClose } from '../nav';
import { toast } from '../ui';

/**
 * For the end of a change: tells that it was made and closes the screen. The first screen takes its web view along, and
 * the message with it, so there the user reads it before.
 */
export function useDone() {
    const close = useClose();

    return async (text: string) => {
        const leaves = isFirst();
        const message = toast(text, 'success', undefined, leaves);

        if (leaves) {
            await message;
        }
        close();
    };
}
