import { useState } from 'preact/hooks';

import { isUnanswered } from '../../foundation/http';
import { Button } from '../../foundation/ui';
import { HostLoading } from './HostLoading';

interface SubmitButtonProps {
    /** Something is missing; a tap tells what. */
    incomplete?: boolean;
    /** What the form needs is on its way. */
    busy?: boolean;
    /** Tells the user by itself what is missing, and that it was sent. */
    onSubmit(): Promise<void>;
    /** No answer came, so the server may have it or not. */
    onUnanswered(): Promise<void>;
}

/** Sends a form. While that or other work of the form lasts, nobody can touch the page. */
export function SubmitButton({ incomplete, busy, onSubmit, onUnanswered }: SubmitButtonProps) {
    const [sending, setSending] = useState(false);

    async function submit() {
        setSending(true);
        const error = await onSubmit().catch(reason => reason);

        setSending(false);
        if (isUnanswered(error)) {
            await onUnanswered();
        }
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
