/*
 * Checks that one meeting leaves nothing behind for the next. The first group compares the state
 * of a quiet meeting before and after a busy one, which ends in a different way in each case. The
 * second holds back the answers of outside services until the client has moved on, and then looks
 * whether a notification still comes. Both drive a client from playDeployment and let it settle
 * before they read its state.
 */
import { askForPromotion, destroyReasons, errors, setVisitors } from 'lib-virel-meet/room';
import { describe, expect, test, vi } from 'vitest';
import { setAudioOnly } from '../base/audio-only/actions';
import { setStartMutedPolicy, setStartReactionsMuted } from '../base/conference/actions';
import { getConferenceState } from '../base/conference/functions';
import { playDeployment } from '../base/conference/testing/playDeployment';
import { disconnect } from '../base/connection/actions';
import { raiseHand } from '../base/participants/actions';
import type { RootState } from '../base/redux/types';
import { createBreakoutRoom, moveToRoom } from '../breakout-rooms/actions';
import { getBreakoutRooms } from '../breakout-rooms/functions';
import { setFilmstripVisible } from '../filmstrip/actions';
import { inviteAndTell } from '../invite/actions';
import { appNavigate } from '../meeting-entry/actions';
import { startFileRecording } from '../recording/actions';
import { highlightMeetingMoment } from '../recording/highlight';
import { linkMeeting } from '../salesforce/actions';
import { setRequestingSubtitles } from '../subtitles/actions';
import { setTileView } from '../video-layout/actions';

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
    // PASSING drops the whole participants feature, so these two parts of it are lifted to the top
    // level, where they are compared after all.
    const { local, raisedHandsQueue } = state['features/base/participants'];
    // The replacer sees each key at every depth. It leaves out false, 0, null and empty strings,
    // so a flag that was reset to false equals one that was never set. Objects with a myUserId
    // method are left out too.
    const text = JSON.stringify({ ...state, local, raisedHandsQueue }, (name, value) =>
        PASSING.includes(name) || !value || typeof value.myUserId === 'function' ? undefined : value
    );

    // Replaces the user's id wherever it occurs in the text, in keys as well as values, so that
    // two meetings with different ids can be equal.
    return JSON.parse(text.replaceAll(local!.id, 'me'));
}

/**
 * Changes state by three routes: the client's own actions, calls on its conference object, and
 * what a second participant sends. The room is returned so that a case can destroy it from the
 * server's side.
 */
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
    // Gives messages between the participants and the room time to arrive before the caller
    // compares states.
    await client.settle(1000);

    return room;
}

async function moveToBreakoutRoom(client: Client) {
    client.dispatch(createBreakoutRoom('Corner'));
    await client.settle();
    // The main room can be among the rooms, so it is passed over by its flag.
    const corner = Object.values(getBreakoutRooms(client.getState())).find(({ isMainRoom }) => !isMainRoom);

    client.dispatch(moveToRoom(corner?.id));
    await client.settle();
    // Makes sure that the move took place; otherwise the case would go on from the main room and
    // prove nothing about breakout rooms.
    expect(getConferenceState(client.getState()).conference?.options.name).toBe(corner?.id);
}

// Each row holds the words for the title and the way in which the busy meeting ends. The first
// does nothing, so there the opening of the next meeting has to end it.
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

    // Guards the last comparison, which would mean little if the busy meeting had changed nothing
    // that describeState shows.
    expect(describeState(client.getState())).not.toEqual(before);
    await end(client, room);
    await client.settle(3000);
    // Opens the same room name as at the start, so that the name itself makes no difference
    // between the two descriptions.
    await client.open('quiet');
    await client.settle(3000);
    expect(describeState(client.getState())).toEqual(before);
});

const SERVICES = {
    inviteServiceUrl: 'https://service.test/invite',
    recordingService: { enabled: true },
    recordingSharingUrl: 'https://service.test/link',
    salesforceUrl: 'https://service.test/salesforce',
    webhookProxyUrl: 'https://service.test/hooks'
};

// Each row starts a request to one of the services above; the cases within then decide where the
// user is when its answer comes.
describe.each<[string, (client: Client) => unknown]>([
    ['an invitation', ({ dispatch }) => dispatch(inviteAndTell([{ id: '1', name: 'Ben', type: 'user' }]))],
    ['a highlight', ({ dispatch }) => dispatch(highlightMeetingMoment())],
    ['a link to Salesforce', ({ dispatch }) => dispatch(linkMeeting({ id: '1', name: 'Northwind', type: 'LEAD' }, ''))],
    [
        'the link of a recording',
        ({ dispatch }) =>
            dispatch(
                startFileRecording({
                    recordAudioAndVideo: true,
                    service: 'recording-service',
                    share: true,
                    transcribe: false
                })
            )
    ]
])('what becomes of %s', (_, ask) => {
    // The first address differs from the opened one only after the #, so it leads to the same
    // room; the second names another room, and the third a server that can't be reached.
    test.each([
        ['is told in the same meeting opened again', 'kvorm-magic-cookie-a/talk#config.startWithAudioMuted=true', true],
        ['is not told in another meeting', 'kvorm-magic-cookie-a/other', false],
        ['is not told while another meeting does not open', 'broken/talk', false]
    ])('%s', async (_, next, isTold) => {
        const client = await playDeployment({ config: SERVICES });
        const deployment = globalThis.fetch;
        const answers: (() => void)[] = [];
        // Leaves out titles about connecting, recording and the Salesforce key. The pattern is not
        // tied to the end of the key, so longer keys that begin this way are left out too.
        const told = () =>
            client
                .getState()
                ['features/notifications'].notifications.map(({ props }) => props.titleKey)
                .filter(key => key && !/^(notify\.(connected|linkToSalesforceKey)|dialog\.recording)/.test(key));

        await client.open('kvorm-magic-cookie-a/talk');
        // Replaced only after the first meeting is open. Service requests now wait, those to the
        // broken address fail, and all others go to the fetch that was there before.
        vi.stubGlobal('fetch', (url: string, options?: RequestInit) => {
            if (url.includes('/broken/')) {
                // A real fetch also rejects with a TypeError when it can't reach the server.
                return Promise.reject(new TypeError('No such server'));
            }

            return url.includes('service.test')
                ? new Promise(resolve => {
                      // Keeps the request open until the test calls this function, which is how
                      // the answer comes after the move.
                      answers.push(() => resolve(Response.json({ url: 'https://link.test' })));
                  })
                : deployment(url, options);
        });
        ask(client);
        await client.settle(2000);
        // Without a waiting request, the cases that expect no notification would pass for nothing.
        expect(answers).not.toEqual([]);
        client.dispatch(disconnect());
        await client.open(next);
        await client.settle(15_000);
        // Counted after the move has settled, so that its own notifications don't pass for the
        // answer's. With one before and two after, the user was told.
        const before = told();

        for (const answer of answers) {
            answer();
        }
        await client.settle();
        expect(told().length > before.length).toBe(isTold);
    });
});
