import { useState } from 'preact/hooks';

import { Button } from '../../foundation/ui';
import { HostLoading } from './HostLoading';

interface SubmitButtonProps {
    /** Something is missing; a tap tells what. */
    incomplete?: boolean;
    /** What the form needs is on its way. */
    busy?: boolean;
    /** Tells the user by itself why it failed. */
    onSubmit(): Promise<void>;
}

/** Sends a form. While that or other work of the form lasts, nobody can touch the page. */
export function SubmitButton({ incomplete, busy, onSubmit }: SubmitButtonProps) {
    const [sending, setSending] = useState(false);

    async function submit() {
        setSending(true);
        await onSubmit().catch(() => undefined);
        setSending(false);
    }

    return (
        <>
            <Button class={incomplete ? 'wide incomplete' : 'wide'} busy={busy} onClick={submit}>
                提交
            </Button>
            {(sending || busy) && <HostLoading block />}
        </>
    );
}
