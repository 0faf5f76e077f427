/*
 * Starts the whole client, shares a video as its user and checks that a click on the player
 * doesn't show or hide the toolbox.
 */
import { expect, test } from 'vitest';

import { SERVER, startClient } from '../app/testing/startClient';
import { isToolboxVisible } from '../toolbox/functions';
import { playSharedVideo } from './actions';

test("the owner's taps on the player are for the player alone", async () => {
    const client = await startClient({ props: { url: `${SERVER}cinema` } });

    await client.appears('toolbar.mute');
    await client.enter('cinema', 'Ben');
    client.store.dispatch(playSharedVideo('https://clips.test/a.mp4'));
    const video = await client.appears('sharedVideo');

    await client.settled();
    // Read only once all has settled, so that no earlier change passes for an effect of the click.
    const before = isToolboxVisible(client.store.getState());

    // A phone's script hears of them, too.
    video.click();
    expect(isToolboxVisible(client.store.getState())).toBe(before);
});
