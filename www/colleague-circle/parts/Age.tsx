import { useEffect, useReducer } from 'preact/hooks';

import { timeFilter } from '../rules/time';

const MINUTE = 60_000;

/** How long ago it was, also when the screen stays open. */
export function Age({ date }: { date: string }) {
    const [, draw] = useReducer((count: number) => count + 1, 0);

    useEffect(() => {
        const timer = setInterval(() => draw(undefined), MINUTE);

        return () => clearInterval(timer);
    }, []);

    return <time>{timeFilter(date)}</time>;
}
