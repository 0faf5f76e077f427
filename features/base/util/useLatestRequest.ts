import { useCallback, useEffect, useRef, useState } from 'react';

interface State<Result> {
    isLoading: boolean;
    /** The last success; it stays while the next answer is awaited, and when that one fails. */
    result?: Result;
    /** Why the latest request failed. */
    error?: unknown;
}

/**
 * Asks again and again, as somebody types: each call of `request` replaces the one before, whose answer no longer counts.
 * With a delay it waits for a pause in the typing.
 */
export function useLatestRequest<Args extends unknown[], Result>(
    ask: (...args: Args) => Promise<Result>,
    delay = 0
): State<Result> & { request: (...args: Args) => void } {
    const [state, setState] = useState<State<Result>>({ isLoading: false });
    const latestAsk = useRef(ask);
    const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
    const turn = useRef(0);

    latestAsk.current = ask;
    useEffect(
        () => () => {
            clearTimeout(timer.current);
            turn.current++;
        },
        []
    );

    const request = useCallback(
        (...args: Args) => {
            const mine = ++turn.current;
            const finish = (change: Partial<State<Result>>) => {
                if (mine === turn.current) {
                    setState(({ result }) => ({ result, ...change, isLoading: false }));
                }
            };

            clearTimeout(timer.current);
            timer.current = setTimeout(() => {
                setState(({ result }) => ({ isLoading: true, result }));
                latestAsk.current(...args).then(
                    result => finish({ result }),
                    error => finish({ error })
                );
            }, delay);
        },
        [delay]
    );

    return { ...state, request };
}
