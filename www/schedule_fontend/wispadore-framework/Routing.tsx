/*
 * Shows how a message travels from one page to the next: Routing keeps the typed text and passes
 * it to go, and Forward shows it from its options.
 */
import { useState } from 'preact/hooks';

import { Button, Field, Header } from '../../foundation/ui';
import { go, type ScreenProps } from '../../foundation/wispadore';

/**
 * Must match the key under which StackView registers Forward.
 */
const FORWARD = 'wispadore-framework/routing/forward.html';

export function Routing() {
    const [message, setMessage] = useState('');

    return (
        <>
            <Header title='Routing' />
            <Field type='multiline' label='message' value={message} onChange={setMessage} />
            <Button class='wide' onClick={() => go(FORWARD, {}, { message })}>
                带参数导航
            </Button>
            <Button class='wide' kind='plain' onClick={() => go(FORWARD)}>
                从新的页面获取参数
            </Button>
        </>
    );
}

/**
 * The second button passes no message, so options may be missing and the heading stays empty.
 */
export const Forward = ({ options }: ScreenProps) => (
    <>
        <Header title='新页面' />
        <h2 class='note'>{options?.message}</h2>
    </>
);
