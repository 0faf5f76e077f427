import { useEffect, useRef } from 'preact/hooks';

/**
 * Tells a change to every screen that shows what was changed, also to those that lie below:
 * `export const [tellChange, useChanges] = announcer<Change>()`.
 */
export function announcer<Change = undefined>() {
    const listeners = new Set<(change: Change) => unknown>();

    function tell(...[change]: undefined extends Change ? [Change?] : [Change]) {
        for (const listener of listeners) {
            listener(change as Change);
        }
    }

    // biome-ignore lint/correctness/noComponentHookFactories: an announcer is made once, in a module of its own.
    function useChanges(listener: (change: Change) => unknown) {
        const latest = useRef(listener);

        latest.current = listener;
        useEffect(() => {
            const hear = (change: Change) => latest.current(change);

            listeners.add(hear);

            return () => void listeners.delete(hear);
        }, []);
    }

    return [tell, useChanges] as const;
}
