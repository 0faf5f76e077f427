import type { ComponentChildren } from 'preact';
import { useLayoutEffect, useReducer, useState } from 'preact/hooks';

import { isAtWork } from '../host/work';
import { isSending, watchSending } from '../http';

interface ButtonProps {
    kind?: 'main' | 'plain' | 'danger';
    disabled?: boolean;
    /** At work for another reason than its own promise. */
    busy?: boolean;
    class?: string;
    children: ComponentChildren;
    /** While a returned promise is pending the button takes no second tap, and is busy while anything is being sent. */
    onClick(event: MouseEvent): unknown;
}

export function Button({ kind = 'main', disabled, busy: isBusy, children, onClick, ...rest }: ButtonProps) {
    const [work, setWork] = useState<{ since: number }>();
    const [, redraw] = useReducer((times: number) => times + 1, 0);
    // A question or a page of the host that stands over it needs no busy button beneath.
    const busy = isBusy || (work !== undefined && isSending());

    // At once: a request may begin before the next frame.
    useLayoutEffect(() => (work ? watchSending(() => redraw(undefined)) : undefined), [work]);

    return (
        <button
            type='button'
            class={`button ${kind} ${rest.class ?? ''}`}
            disabled={disabled || busy}
            aria-busy={busy}
            onClick={event => {
                const since = performance.now();

                if (work && isAtWork(work.since)) {
                    return;
                }
                const done = onClick(event);

                if (done instanceof Promise) {
                    const mine = { since };

                    setWork(mine);
                    done.finally(() => setWork(now => (now === mine ? undefined : now)));
                }
            }}
        >
            {children}
        </button>
    );
}
