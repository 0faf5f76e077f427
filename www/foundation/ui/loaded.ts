import { useEffect, useLayoutEffect, useRef, useState } from 'preact/hooks';

import { HttpError, Refusal } from '../http';

export interface LoadedValue<T> {
    /** Nothing until the first answer. */
    value?: T;
    error?: unknown;
    /** The old value stays until the new one is there. */
    reload(): Promise<void>;
    /** The same for who comes back: the user didn't ask, so the old value also stays when no answer comes. */
    renew(): Promise<void>;
    change(value: T): void;
}

/** The same one each time, so that a screen that begins isn't drawn twice. */
const NOTHING = {};

/** What a screen shows from the server. Changed `inputs` load it anew, and only the newest answer counts. */
export function useLoaded<T>(load: () => Promise<T | null | undefined>, inputs: unknown[] = []): LoadedValue<T> {
    const [state, setState] = useState<{ value?: T; error?: unknown }>(NOTHING);
    const turn = useRef(0);
    const answered = useRef(0);
    const latest = useRef(load);

    latest.current = load;

    async function ask(isQuiet = false) {
        const mine = ++turn.current;
        const result = await latest.current().then(
            // Nothing at all is no answer: the screen would wait for ever.
            value => (value === undefined || value === null ? { error: new HttpError('status') } : { value }),
            error => ({ error })
        );

        if (mine === turn.current) {
            answered.current = mine;
            setState(before =>
                isQuiet && before.value !== undefined && 'error' in result && !(result.error instanceof Refusal)
                    ? before
                    : { ...before, error: undefined, ...result }
            );
        }
    }

    // Before the first paint, so that the request is on its way while the screen slides in.
    // biome-ignore lint/correctness/useExhaustiveDependencies: only the inputs load anew.
    useLayoutEffect(() => {
        setState(NOTHING);
        ask();
    }, [JSON.stringify(inputs)]);

    return {
        ...state,
        reload: () => ask(),
        renew: () => ask(true),
        change(value) {
            setState({ value });
            // An answer that was asked for before may not know of the change.
            if (answered.current !== turn.current) {
                ask(true);
            }
        }
    };
}

/** The value once it has stayed the same for a while, such as a text that is being typed. */
export function useSettled<T>(value: T, pause: number) {
    const [settled, setSettled] = useState(value);

    useEffect(() => {
        const timer = setTimeout(() => setSettled(() => value), pause);

        return () => clearTimeout(timer);
    }, [value, pause]);

    return settled;
}
