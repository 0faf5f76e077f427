import { render } from 'preact';

import { Button } from '../foundation/ui';

import './style.css';

render(
    <main class='test'>
        <Button onClick={() => window.close()}>Close Current Page</Button>
    </main>,
    document.getElementById('app')!
);
