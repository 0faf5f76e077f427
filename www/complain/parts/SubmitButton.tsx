import { useState } from 'preact/hooks';

import { Button } from '../../foundation/ui';
import { HostLoading } from './HostLoading';

interface SubmitButtonProps {
    /** Something is missing; a tap tells what. */
    incomplete?: boolean;
    /** The form can't be sent yet. */
    busy?: boolean;
    /** Tells the user by itself why it failed. */
    onSubmit(): Promise<void>;
}

/** Sends a form, which can't be touched meanwhile. */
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
            {sending && <HostLoading block />}
        </>
    );
}
