import type { ComponentChildren } from 'preact';
import { useEffect, useState } from 'preact/hooks';

import { isSending } from '../http';

interface ButtonProps {
    kind?: 'main' | 'plain' | 'danger';
    disabled?: boolean;
    /** At work for another reason than its own promise. */
    busy?: boolean;
    class?: string;
    children: ComponentChildren;
    /** While a returned promise is pending the button is busy and takes no second tap. */
    onClick(event: MouseEvent): unknown;
}

export function Button({ kind = 'main', disabled, busy: isBusy, children, onClick, ...rest }: ButtonProps) {
    const [busy, setBusy] = useState(false);

    useEffect(() => {
        if (!busy) {
            return;
        }
        // The host may leave a cancelled picker without an answer, but then the user is back on the page.
        const release = () => isSending() || setBusy(false);

        window.addEventListener('focus', release);

        return () => window.removeEventListener('focus', release);
    }, [busy]);

    return (
        <button
            type='button'
            class={`button ${kind} ${rest.class ?? ''}`}
            disabled={disabled || isBusy || busy}
            aria-busy={isBusy || busy}
            onClick={event => {
                const done = onClick(event);

                if (done instanceof Promise) {
                    setBusy(true);
                    done.finally(() => setBusy(false));
                }
            }}
        >
            {children}
        </button>
    );
}
