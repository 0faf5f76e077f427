/*
 * Plays two meetings in one client and reads the counters from the state, in rounded seconds, to
 * check that they add up per device and start over.
 */
import { expect, test } from 'vitest';

import { playDeployment } from '../base/conference/testing/playDeployment';
import { setAudioMuted } from '../base/media/actions';
import { toggleScreensharing } from '../base/tracks/actions';
import { appNavigate } from '../meeting-entry/actions';

test('each device counts while it is on, and only in this meeting', async () => {
    const client = await playDeployment();
    const seconds = () => {
        const { audio, conference, video } = client.getState()['features/analytics'].localTracksDuration;

        return [conference, audio, video.camera, video.desktop].map(({ value }) => Math.round(value / 1000));
    };

    await client.open('daily');
    await client.settle(20000);
    client.dispatch(setAudioMuted(true));
    await client.settle(10000);
    client.dispatch(setAudioMuted(false));
    client.dispatch(toggleScreensharing(true));
    await client.settle(5000);
    client.dispatch(appNavigate());
    await client.settle();
    // The microphone has 20 + 5 seconds around the 10 muted ones, the camera 20 + 10 until sharing
    // starts, the screen the last 5, and the conference runs through all 35.
    expect(seconds()).toEqual([35, 25, 30, 5]);

    await client.open('weekly#config.startWithVideoMuted=true');
    await client.settle(3000);
    client.dispatch(appNavigate());
    await client.settle();
    expect(seconds()).toEqual([3, 3, 0, 0]);
});
