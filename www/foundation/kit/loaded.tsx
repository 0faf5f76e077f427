import type { ComponentChildren } from 'preact';

import { Failed, failureText, isForbidden, type LoadedValue, Loading } from '../ui';
import { isLapsed } from './request';

interface LoadedProps<T> {
    of: Pick<LoadedValue<T>, 'value' | 'error' | 'reload'>;
    loading?: string;
    /** Replaces the platform's reason for a refusal. */
    failed?: string;
    children(value: T): ComponentChildren;
}

/** Draws what was loaded, and until then that it is loading or why it failed. */
export function Loaded<T>({ of: { value, error, reload }, loading, failed, children }: LoadedProps<T>) {
    if (value !== undefined) {
        return <>{children(value)}</>;
    }

    return error === undefined ? (
        <Loading text={loading} />
    ) : (
        <Failed
            text={failureText(error, failed)}
            onRetry={isForbidden(error) || isLapsed(error) ? undefined : reload}
        />
    );
}
