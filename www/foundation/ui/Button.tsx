import type { ComponentChildren } from 'preact';
import { useLayoutEffect, useReducer, useState } from 'preact/hooks';

import { isSending, watchSending } from '../http';
import { DOUBLE_TAP } from '../page/taps';

interface ButtonProps {
    kind?: 'main' | 'plain' | 'danger';
    disabled?: boolean;
    /** At work for another reason than its own promise. */
    busy?: boolean;
    class?: string;
    children: ComponentChildren;
    /** While a returned promise is pending and anything is being sent, the button is busy and takes no second tap. */
    onClick(event: MouseEvent): unknown;
}

export function Button({ kind = 'main', disabled, busy: isBusy, children, onClick, ...rest }: ButtonProps) {
    const [work, setWork] = useState<{ since: number }>();
    const [, redraw] = useReducer((times: number) => times + 1, 0);
    // A host that leaves a cancelled picker without an answer must not hold the button for ever.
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

                if (work && since - work.since < DOUBLE_TAP) {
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
