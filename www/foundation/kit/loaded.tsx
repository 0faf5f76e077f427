import type { ComponentChildren } from 'preact';

import { Failed, failureText, isForbidden, type LoadedValue, Loading } from '../ui';
import { isLapsed } from './request';

interface NotLoadedProps {
    error: unknown;
    /** Replaces the platform's reason for a refusal. */
    text?: string;
    onRetry(): void;
}

/** Tells why a page has nothing to show. */
export const NotLoaded = ({ error, text, onRetry }: NotLoadedProps) => (
    <Failed text={failureText(error, text)} onRetry={isForbidden(error) || isLapsed(error) ? undefined : onRetry} />
);

interface LoadedProps<T> {
    of: LoadedValue<T>;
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
        <NotLoaded error={error} text={failed} onRetry={reload} />
    );
}
