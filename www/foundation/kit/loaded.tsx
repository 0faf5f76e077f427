import type { ComponentChildren } from 'preact';

import { Failed, type LoadedValue, Loading } from '../ui';
import { failureText } from './failures';

interface LoadedProps<T> {
    of: LoadedValue<T>;
    /** Replaces the platform's reason for a refusal. */
    failed?: string;
    children(value: T): ComponentChildren;
}

/** Draws what was loaded, and until then that it is loading or why it failed. */
export function Loaded<T>({ of: { value, error, reload }, failed, children }: LoadedProps<T>) {
    if (value !== undefined) {
        return <>{children(value)}</>;
    }

    return error === undefined ? <Loading /> : <Failed text={failureText(error, failed)} onRetry={reload} />;
}
