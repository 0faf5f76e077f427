import type { ComponentChildren } from 'preact';
import { useEffect, useState } from 'preact/hooks';

import { ownText } from '../phrases';
import { Button } from './Button';

export const Spinner = () => <span class='spinner' aria-hidden='true' />;

/** In milliseconds: what comes sooner needs no sign, which would only flash. */
const PATIENCE = 300;

/** What stands only when the user has to wait. */
export function Late({ children }: { children: ComponentChildren }) {
    const [isLate, setLate] = useState(false);

    useEffect(() => {
        const timer = setTimeout(() => setLate(true), PATIENCE);

        return () => clearTimeout(timer);
    }, []);

    return isLate && children;
}

export const Loading = ({ text = ownText('list.loading') }) => (
    <Late>
        <div class='state' role='status'>
            <Spinner />
            <p>{text}</p>
        </div>
    </Late>
);

export const Empty = ({ text = ownText('list.empty'), children }: { text?: string; children?: ComponentChildren }) => (
    <div class='state'>
        <span class='state-picture' aria-hidden='true' />
        <p>{text}</p>
        {children}
    </div>
);

export const Failed = ({ text = ownText('list.failed'), onRetry }: { text?: string; onRetry?(): void }) => (
    <div class='state' role='alert'>
        <span class='state-picture failed' aria-hidden='true' />
        <p>{text}</p>
        {onRetry && (
            <Button kind='plain' onClick={onRetry}>
                {ownText('list.retry')}
            </Button>
        )}
    </div>
);
