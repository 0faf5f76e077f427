import { render } from 'preact';

import { Button } from '../foundation/ui';

import './style.css';

render(
    <main class='test'>
        <Button onClick={() => void window.open('close-window.html')}>Open Anothter Page!</Button>
    </main>,
    document.getElementById('app')!
);
