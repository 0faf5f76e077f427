import { useEffect } from 'preact/hooks';

import { Failed, type LoadedValue, Loading, useLoaded } from '../../foundation/ui';
import { tellFailure } from './failures';

/** A value from the server. A failure is told to whoever still looks at the screen. */
export function useTold<T>(load: () => Promise<T>, inputs?: unknown[]) {
    const loaded = useLoaded(load, inputs);

    useEffect(() => {
        if (loaded.error !== undefined) {
            tellFailure(loaded.error);
        }
    }, [loaded.error]);

    return loaded;
}

/** In place of what is still on its way, or has not come. */
export const Waiting = ({ of: { error, reload } }: { of: LoadedValue<unknown> }) =>
    error === undefined ? <Loading /> : <Failed onRetry={reload} />;
