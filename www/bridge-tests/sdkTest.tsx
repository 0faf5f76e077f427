import type { ComponentChildren } from 'preact';
import { render } from 'preact';

import { publish } from '../foundation/page/hooks';
import { $q6e } from '../foundation/sdk';
import { Button } from '../foundation/ui';
import { readable } from './readable';

import './style.css';

declare global {
    interface Window {
        q6e: typeof $q6e;
    }
}

const getUserTicket = () =>
    void $q6e.auth.getUserTicket({
        success: ticket => alert(readable(ticket)),
        fail: error => alert(String(error))
    });

/** A page that reaches the host by the JS-SDK, also from inside a frame. */
export function startSdkTest(greeting: string, more?: ComponentChildren) {
    // For trying other methods by hand.
    window.q6e = $q6e;
    publish('getUserTicket', getUserTicket);
    publish('goBack', () => alert('Android调用了JS的goBack()方法'));
    $q6e.init({ debug: true });
    $q6e.ready(() => alert(greeting));
    render(
        <main class='test'>
            <p class='agent'>{navigator.userAgent}</p>
            <Button onClick={getUserTicket}>测试ticket</Button>
            {more}
        </main>,
        document.getElementById('app')!
    );
}
