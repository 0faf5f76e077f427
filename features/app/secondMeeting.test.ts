import { askForPromotion, destroyReasons, errors, setVisitors } from 'lib-virel-meet/room';
import { expect, test } from 'vitest';
import { setAudioOnly } from '../base/audio-only/actions';
import { setStartMutedPolicy, setStartReactionsMuted } from '../base/conference/actions';
import { getConferenceState } from '../base/conference/functions';
import { playDeployment } from '../base/conference/testing/playDeployment';
import { raiseHand } from '../base/participants/actions';
import type { RootState } from '../base/redux/types';
import { createBreakoutRoom, moveToRoom } from '../breakout-rooms/actions';
import { getBreakoutRooms } from '../breakout-rooms/functions';
import { setFilmstripVisible } from '../filmstrip/actions';
import { setRequestingSubtitles } from '../subtitles/actions';
import { setTileView } from '../video-layout/actions';
import { appNavigate } from './actions';

type Client = Awaited<ReturnType<typeof playDeployment>>;

/** These remember earlier meetings, or hold objects and times that are new in each. */
const PASSING = [
    'conferenceTimestamp',
    'features/analytics',
    'features/base/connection',
    'features/base/participants',
    'features/base/sounds',
    'features/base/tracks',
    'features/recent-list'
];

/** What a meeting finds, whoever the user is in it and whenever it began. What is off may as well be missing. */
function describeState(state: RootState) {
    const { local, raisedHandsQueue } = state['features/base/participants'];
    const text = JSON.stringify({ ...state, local, raisedHandsQueue }, (name, value) =>
        PASSING.includes(name) || !value || typeof value.myUserId === 'function' ? undefined : value
    );

    return JSON.parse(text.replaceAll(local!.id, 'me'));
}

async function haveBusyMeeting(client: Client) {
    await client.open('busy');
    const ben = await client.enter('busy', 'Ben');
    const room = client.room('busy')!;
    const conference = client.getState()['features/base/conference'].conference!;

    client.dispatch(setStartMutedPolicy(true, true));
    client.dispatch(setStartReactionsMuted(true, true));
    client.dispatch(setAudioOnly(true));
    client.dispatch(setTileView(false));
    client.dispatch(setFilmstripVisible(false));
    client.dispatch(setRequestingSubtitles(true));
    client.dispatch(raiseHand(true));
    conference.enableAVModeration('audio');
    conference.lock('secret');
    conference.startRecording({ mode: 'file' });
    ben.sendTextMessage('Hello');
    ben.sendMessage({ type: 'new-poll', pollId: '1', question: 'Tea?', answers: ['Yes', 'No'] });
    ben.setLocalParticipantProperty('raisedHand', '1');
    room.lobby.setEnabled(true);
    setVisitors(room, 7);
    askForPromotion(room, 'Vera');
    await client.settle(1000);

    return room;
}

async function moveToBreakoutRoom(client: Client) {
    client.dispatch(createBreakoutRoom('Corner'));
    await client.settle();
    const corner = Object.values(getBreakoutRooms(client.getState())).find(({ isMainRoom }) => !isMainRoom);

    client.dispatch(moveToRoom(corner?.id));
    await client.settle();
    expect(getConferenceState(client.getState()).conference?.options.name).toBe(corner?.id);
}

test.each<[string, (client: Client, room: Awaited<ReturnType<typeof haveBusyMeeting>>) => unknown]>([
    ['is left for the next one', () => undefined],
    ['is left', client => void client.dispatch(appNavigate())],
    [
        'ends for all',
        (_, room) => room.destroy({ name: errors.conference.CONFERENCE_DESTROYED, params: [destroyReasons.ENDED] })
    ],
    ['is left from a breakout room', moveToBreakoutRoom],
    ['breaks off', (_, room) => room.destroy({ name: errors.conference.CONFERENCE_RESTARTED })]
])('nothing of a meeting that %s shows in another', async (_, end) => {
    const client = await playDeployment({ config: { transcription: { enabled: true } } });

    await client.open('quiet');
    await client.settle(3000);
    const before = describeState(client.getState());
    const room = await haveBusyMeeting(client);

    expect(describeState(client.getState())).not.toEqual(before);
    await end(client, room);
    await client.settle(3000);
    await client.open('quiet');
    await client.settle(3000);
    expect(describeState(client.getState())).toEqual(before);
});
