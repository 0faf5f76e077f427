/*
 * Plays whole meetings against a test deployment and checks what the conference was asked to
 * receive and send. Actions go in through the client's store and results are read from the
 * conference, so the observers are covered along with the rules. The settle calls leave time for
 * the debounced requests in between.
 */
import VirelMeetJS from 'lib-virel-meet';
import { expect, test } from 'vitest';

import { playDeployment } from '../base/conference/testing/playDeployment';
import { pinParticipant } from '../base/participants/actions';
import { clientResized } from '../base/responsive-ui/actions';
import { appNavigate } from '../meeting-entry/actions';
import { appStateChanged } from '../mobile/background/actions';
import { setPreferredVideoQuality } from './actions';

test('the choice of a quality holds for what is received and sent, and in the next meeting', async () => {
    const client = await playDeployment({ config: { resolution: 720, videoQuality: { persist: true } } });
    // Looked up on each call, because the second meeting has another conference object.
    const conference = () => client.getState()['features/base/conference'].conference!;

    client.dispatch(clientResized(390, 844));
    await client.open('talk');
    expect(conference().getSenderVideoConstraint()).toBe(720);
    // That was the deployment's choice, and it may choose anew.
    expect(client.getState()['features/video-quality-persistent-storage']).toEqual({});

    const ben = await client.enter('talk', 'Ben');
    const [camera] = await VirelMeetJS.createLocalTracks({ devices: ['video'] });

    ben.addTrack(camera);
    await client.settle(1000);
    // Pinning makes Ben the large video, which is why his camera is expected among the on-stage
    // sources.
    client.dispatch(pinParticipant(ben.myUserId()));
    await client.settle(1000);
    expect(conference().getReceiverConstraints()).toMatchObject({
        constraints: { [camera.getSourceName()!]: { maxHeight: 720 } },
        lastN: -1,
        onStageSources: [camera.getSourceName()]
    });

    // Called without the second argument, so this counts as the user's choice and is stored.
    client.dispatch(setPreferredVideoQuality(180));
    await client.settle();
    expect(conference().getSenderVideoConstraint()).toBe(180);
    // The one entry is Ben's camera; a thumbnail and the large video of the same source share a
    // key.
    expect(Object.values(conference().getReceiverConstraints()!.constraints!)).toEqual([{ maxHeight: 180 }]);

    client.dispatch(appNavigate());
    await client.settle();
    await client.open('other');
    // The config still says 720, but the saved 180 comes first.
    expect(conference().getSenderVideoConstraint()).toBe(180);
});

test('a small window gets the one video that it shows, and an app behind others gets none at once', async () => {
    const client = await playDeployment();
    const received = () => client.getState()['features/base/conference'].conference!.getReceiverConstraints();

    client.dispatch(clientResized(390, 844));
    await client.open('talk');
    const ben = await client.enter('talk', 'Ben');
    const [camera] = await VirelMeetJS.createLocalTracks({ devices: ['video'] });

    ben.addTrack(camera);
    // With three people there are tiles.
    await client.enter('talk', 'Chris');
    await client.settle(1000);
    const source = camera.getSourceName()!;

    // At this size the ceilings drop to 180 and the tiles give way to one large video.
    client.dispatch(clientResized(200, 120));
    await client.settle(1000);
    expect(received()).toMatchObject({
        constraints: { [source]: { maxHeight: 180 } },
        lastN: 1,
        onStageSources: [source]
    });

    // No timer runs on a phone from here on.
    client.dispatch(appStateChanged('background'));
    // Read without settling first: a change of lastN has to pass through the observer that is not
    // debounced.
    expect(received()).toMatchObject({ lastN: 0 });
});
