/*
 * Runs the client in a meeting and follows the user's video through three starts: on joining,
 * after muting and unmuting, and as a tile. Each new view must show the avatar until its own video
 * element plays.
 */
import { expect, test, vi } from 'vitest';

import { SERVER, startClient } from '../app/testing/startClient';
import { setVideoMuted } from '../base/media/actions';
import { clientResized } from '../base/responsive-ui/actions';
import { setTileView } from '../video-layout/actions';

test('an avatar stands behind a video until that very view has a picture of it', async () => {
    const { container, store } = await startClient({
        props: { url: `${SERVER}Weekly`, userInfo: { displayName: 'Zoe' } }
    });
    // expect.fail throws while there is no element, which makes waitFor try again.
    const getVideo = () => vi.waitFor(() => container.querySelector('video') ?? expect.fail('No video'));
    // The display name Zoe gives the initial Z, so a div with just this text counts as the avatar.
    const hasAvatar = () => [...container.querySelectorAll('div')].some(({ textContent }) => textContent === 'Z');

    const startsBehindAvatar = async () => {
        const video = await getVideo();

        expect(hasAvatar()).toBe(true);
        video.dispatchEvent(new Event('playing'));
        await vi.waitFor(() => expect(hasAvatar()).toBe(false));
    };

    store.dispatch(clientResized(390, 844));
    await startsBehindAvatar();

    store.dispatch(setVideoMuted(true));
    // The old element has to be gone first, or getVideo could find it again instead of the new
    // one.
    await vi.waitFor(() => expect(container.querySelector('video')).toBeNull());
    store.dispatch(setVideoMuted(false));
    await startsBehindAvatar();

    // The same video as a tile.
    const large = await getVideo();

    store.dispatch(setTileView(true));
    await vi.waitFor(() => expect(large.isConnected).toBe(false));
    await startsBehindAvatar();
});
