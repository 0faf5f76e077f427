import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { Provider } from 'react-redux';
import { expect, onTestFinished, test, vi } from 'vitest';

import { createStore } from '../../app/createStore';
import { participantJoined } from '../participants/actions';
import { ParticipantAvatar } from './components/ParticipantAvatar';

// React expects this flag wherever act is used, and warns without it.
(globalThis as { IS_REACT_ACT_ENVIRONMENT?: boolean }).IS_REACT_ACT_ENVIRONMENT = true;

/** Loads what its address says that it can. */
class Picture {
    onerror = () => {};
    onload = (_: object) => {};
    decode = async () => {};

    set src(address: string) {
        // Answers only after the assignment is over, so handlers set after the address are still
        // called.
        queueMicrotask(() => (address.includes('bad') ? this.onerror() : this.onload({ target: this })));
    }
}

test.each([
    ['given.png', 'own.png', 'given.png'],
    ['bad.png', 'own.png', 'own.png'],
    [undefined, 'own.png', 'own.png'],
    ['bad.png', 'bad-own.png', 'BO'],
    ['bad.png', undefined, 'BO']
])('with the pictures %s and %s somebody is shown by %s', async (url, loadableAvatarUrl, shown) => {
    vi.stubGlobal('Image', Picture);
    const store = createStore();
    const container = document.createElement('div');
    const root = createRoot(container);

    onTestFinished(() => act(() => root.unmount()));
    store.dispatch(participantJoined({ id: 'local', loadableAvatarUrl, local: true, name: 'Ben Okafor' }));
    await act(async () => {
        root.render(
            <Provider store={store as any}>
                <ParticipantAvatar participantId='local' url={url} />
            </Provider>
        );
        // Leaves time for one failure after another: with two bad pictures the second is tried
        // only after the first has failed and the avatar has rendered again.
        await new Promise(resolve => setTimeout(resolve, 10));
    });
    expect(container.textContent || container.querySelector('img')?.getAttribute('src')).toBe(shown);
    // The placeholder icon must be gone as well, whether a picture or the initials are shown.
    expect(container.querySelector('svg')).toBeNull();
});
