/*
 * Plays meetings with several people and checks who is on the large video, who is pinned, and
 * whether tiles are shown. The others act through conferences of their own, the user through
 * actions on the client's store. After something comes from the others, settle has to run before
 * the state is read. The expectations use names instead of ids, with 'nobody' where there is no
 * id.
 */
import VirelMeetJS, { type VirelConference } from 'lib-virel-meet';
import { expect, test } from 'vitest';

import { playDeployment } from '../base/conference/testing/playDeployment';
import { dominantSpeakerChanged, pinParticipant } from '../base/participants/actions';
import {
    getLocalScreenShareParticipant,
    getParticipantDisplayName,
    getPinnedParticipant
} from '../base/participants/functions';
import { clientResized } from '../base/responsive-ui/actions';
import { toggleScreensharing } from '../base/tracks/actions';
import { setTileView } from './actions';
import { shouldDisplayTileView } from './functions';

type Client = Awaited<ReturnType<typeof playDeployment>>;

const nameOf = (client: Client, id?: string) => (id ? getParticipantDisplayName(client.getState(), id) : 'nobody');
const large = (client: Client) => nameOf(client, client.getState()['features/large-video'].participantId);
const pinned = (client: Client) => nameOf(client, getPinnedParticipant(client.getState())?.id);
const order = (client: Client) =>
    client.getState()['features/filmstrip'].remoteParticipants.map(id => nameOf(client, id));

/**
 * Shares from another participant's side and returns the function that ends the share, so that a
 * test can stop several in the order it likes.
 */
async function share(client: Client, conference: VirelConference, device: 'desktop' | 'video') {
    const [track] = await VirelMeetJS.createLocalTracks({ devices: [device] });

    conference.addTrack(track);
    await client.settle();

    return async () => {
        conference.removeTrack(track);
        await client.settle();
    };
}

/**
 * The user opens the meeting first and the others enter one by one, so the order of names is the
 * order of arrival. With two names there are three people, enough for tiles by default.
 */
async function meet(...names: string[]) {
    const client = await playDeployment();

    await client.open('talk');
    client.dispatch(clientResized(390, 844));
    const others = [];

    for (const name of names) {
        others.push(await client.enter('talk', name));
    }

    return { client, others };
}

test('the large video shows whoever matters most', async () => {
    const { client, others } = await meet('Ben', 'Chen');
    const [ben, chen] = others;
    const speak = (who: VirelConference) =>
        client.dispatch(
            dominantSpeakerChanged(who.myUserId(), [], false, client.getState()['features/base/conference'].conference!)
        );

    // Nobody has spoken or sent a picture yet.
    expect(large(client)).toBe('Chen');
    await share(client, ben, 'video');
    // A camera picture outweighs having none.
    expect(large(client)).toBe('Ben');
    speak(chen);
    // The speaker comes before a picture: Chen has no camera on.
    expect(large(client)).toBe('Chen');

    const stop = await share(client, ben, 'desktop');

    expect(large(client)).toBe("Ben's screen");
    speak(ben);
    // A shared screen holds its place against the speaker, even when that is its owner.
    expect(large(client)).toBe("Ben's screen");
    client.dispatch(pinParticipant(chen.myUserId()));
    expect(large(client)).toBe('Chen');
    client.dispatch(pinParticipant());
    // Without the user's pin the screen is large again, though it isn't pinned anew.
    expect(large(client)).toBe("Ben's screen");
    await stop();
    expect(large(client)).toBe('Ben');
    ben.leave();
    chen.leave();
    await client.settle();
    expect(client.getState()['features/large-video'].participantId).toBe(
        client.getState()['features/base/participants'].local?.id
    );
});

test('shared screens are pinned, the latest first, and give back what was there before', async () => {
    const { client, others } = await meet('Ben', 'Chen');
    const [ben, chen] = others;

    // Three people who just talk are shown as tiles, and by this choice in any case.
    expect(shouldDisplayTileView(client.getState())).toBe(true);
    client.dispatch(setTileView(true));

    const stopBen = await share(client, ben, 'desktop');

    // The pin has put the choice aside, and without a choice a pinned participant rules tiles out.
    expect([shouldDisplayTileView(client.getState()), pinned(client)]).toEqual([false, "Ben's screen"]);
    // A screen is listed right after its owner, not at the end.
    expect(order(client)).toEqual(['Ben', "Ben's screen", 'Chen']);

    const stopChen = await share(client, chen, 'desktop');

    expect(pinned(client)).toBe("Chen's screen");
    await stopChen();
    // Ben's screen is still shared, so the pin falls back to it and the choice stays put aside.
    expect(pinned(client)).toBe("Ben's screen");
    await stopBen();
    // With the last share its pin ends, and the choice of tiles from before it is restored.
    expect([shouldDisplayTileView(client.getState()), pinned(client)]).toEqual([true, 'nobody']);

    // Whom the user pinned stays, and who wants tiles pins nobody.
    client.dispatch(pinParticipant(chen.myUserId()));
    await client.settle();
    expect([shouldDisplayTileView(client.getState()), pinned(client)]).toEqual([false, 'Chen']);
    client.dispatch(setTileView(true));
    expect([shouldDisplayTileView(client.getState()), pinned(client)]).toEqual([true, 'nobody']);

    // Who leaves takes their pin along, and the choice from before it holds again.
    await client.enter('talk', 'Dora');
    // Dora makes up for Chen, who is about to leave: three people remain and would get tiles by
    // default. The false at the end can therefore only come from the restored choice.
    client.dispatch(setTileView(false));
    client.dispatch(pinParticipant(chen.myUserId()));
    chen.leave();
    await client.settle();
    expect([shouldDisplayTileView(client.getState()), pinned(client)]).toEqual([false, 'nobody']);
});

test('the own shared screen takes no tile', async () => {
    const { client } = await meet('Ben', 'Chen');
    const columns = () => client.getState()['features/filmstrip'].tileViewDimensions.columns;

    // Lying on its side, the screen has room for three tiles in a row, one for each person.
    client.dispatch(clientResized(844, 390));
    expect(columns()).toBe(3);
    client.dispatch(toggleScreensharing(true));
    await client.settle();
    // Makes sure that there is a shared screen at all; otherwise the unchanged columns would prove
    // nothing.
    expect(getLocalScreenShareParticipant(client.getState())).toBeDefined();
    expect(columns()).toBe(3);
    expect(order(client)).toEqual(['Ben', 'Chen']);
});

test('a choice of tiles ends with the meeting, also when somebody was pinned', async () => {
    const { client, others } = await meet('Ben');

    client.dispatch(setTileView(true));
    // The pin moves the choice into the middleware's memory, which has to be emptied as well when
    // the meeting ends.
    client.dispatch(pinParticipant(others[0].myUserId()));
    expect(shouldDisplayTileView(client.getState())).toBe(false);

    await client.open('next');
    const dora = await client.enter('next', 'Dora');

    client.dispatch(pinParticipant(dora.myUserId()));
    // Taking a pin away restores a remembered choice. Two people get no tiles by default, so true
    // here would be a leftover from the first meeting.
    client.dispatch(pinParticipant());
    expect(shouldDisplayTileView(client.getState())).toBe(false);
    expect(order(client)).toEqual(['Dora']);
});
