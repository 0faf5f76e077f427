/*
 * Runs the client against a conference service that the tests control, and checks what the native
 * host is told, in which order and with which data. Commands of the host go in through
 * `client.emit`, and events for it collect in `client.events`. Most tests start with `meet`, which
 * enters a meeting and uses up the opening events, and then take turns between causing something
 * and calling `expectTold`. That call empties the list, so an expectation covers what has happened
 * since the one before. The last test takes the events module away and looks at callbacks instead.
 */
import { errors } from 'lib-virel-meet';
import type { RoomSettings } from 'lib-virel-meet/room';
import { beforeEach, describe, expect, onTestFinished, test, vi } from 'vitest';

import { i18nInstance } from '../base/i18n/i18next';
import VirelMeetJS from '../base/lib-virel-meet';
import { getLocalParticipant } from '../base/participants/functions';
import { moveToRoom } from '../breakout-rooms/actions';
import { getBreakoutRooms } from '../breakout-rooms/functions';
import { reloadNow } from '../meeting-entry/actions';
import { enterPictureInPicture } from '../mobile/picture-in-picture/actions';
import { SERVER, startClient } from './testing/startClient';

beforeEach(() => {
    // Whatever one client stores would otherwise be found by the client of the next test.
    localStorage.clear();
    // The level `error` is not in this list, so errors still show in the output of a run.
    for (const level of ['debug', 'info', 'log', 'warn'] as const) {
        vi.spyOn(console, level).mockImplementation(() => undefined);
    }
});

/**
 * Taken from the helper's return type, so it follows the helper when that changes.
 */
type Client = Awaited<ReturnType<typeof startClient>>;
/**
 * The same pair that `expectTold` makes of a recorded event, so the two can be compared directly.
 */
type Told = [name: string, data: object];

const url = `${SERVER}Weekly`;
const mic = (muted: boolean): Told => ['AUDIO_MUTED_CHANGED', { muted }];
/**
 * The camera is reported with a number where the microphone has a boolean. In these tests it is 0
 * when nothing mutes the camera, 4 after the host has muted it, and 20 while the screen is shared
 * on top of that.
 */
const camera = (muted: number): Told => ['VIDEO_MUTED_CHANGED', { muted }];
/**
 * An ordinary end leaves `error` undefined. `toEqual` treats an undefined property like a missing
 * one, so this fits an event with or without the key.
 */
const isOver = (isAudioMuted: boolean, error?: string): Told => ['CONFERENCE_TERMINATED', { error, isAudioMuted, url }];
const isEntered = (isAudioMuted = false): Told => ['CONFERENCE_JOINED', { isAudioMuted, url }];
const CLOSE: Told = ['READY_TO_CLOSE', {}];
/**
 * CONFERENCE_JOINED is left out on purpose: a meeting that refuses the user gets as far as this
 * and no further, and those tests use the same beginning.
 */
const OPENED: Told[] = [camera(0), ['CONFERENCE_WILL_JOIN', { url }], ['CONFERENCE_FOCUSED', {}]];

/** The host was told this since the last time, in this order, and nothing else. */
async function expectTold(client: Client, ...expected: Told[]) {
    // Events are turned into pairs again on each try, as the list may grow while `waitFor` repeats
    // the check.
    const check = () => expect(client.events.map(({ data, name }) => [name, data])).toEqual(expected);

    await vi.waitFor(check);
    await client.settled();
    // The first match may come too early, with a surplus event still on its way. Checking again
    // after the client has settled catches it. With no expected events this second check does all
    // the work, since an empty list matches at once.
    check();
    // Emptied in place, so that `client.events` stays the same array.
    client.events.length = 0;
}

async function meet(options: Parameters<typeof startClient>[0] = {}) {
    // `url` comes before the spread, so a test may open another address through its own props.
    const client = await startClient({ ...options, props: { url, ...options.props } });

    await expectTold(client, ...OPENED, isEntered());

    // `me` is a function so that the id is read from the state at the moment of use, not fixed
    // when the meeting begins.
    return { client, me: () => getLocalParticipant(client.store.getState())!.id };
}

test('the host follows a meeting from its beginning to its end', async () => {
    // The toolbar is kept on the screen because its mute button is pressed below, after somebody
    // has come in.
    const { client, me } = await meet({ config: { toolbarConfig: { alwaysVisible: true } } });
    const ben = await client.enter('weekly', 'Ben');
    const benId = ben.myUserId();
    const room = client.service.getRooms()[0];

    await expectTold(client, ['PARTICIPANT_JOINED', { name: 'Ben', participantId: benId, role: 'participant' }]);

    await client.press('toolbar.mute');
    await expectTold(client, mic(true));
    // The button has muted the microphone already, so this command changes nothing and is not
    // reported. Two commands therefore give one event, for the second.
    client.emit('SET_AUDIO_MUTED', { muted: true });
    client.emit('SET_AUDIO_MUTED', { muted: false });
    await expectTold(client, mic(false));
    client.emit('SET_VIDEO_MUTED', { muted: true });
    await expectTold(client, camera(4));
    // Ben came in as a plain participant. He is made a moderator, and the change is given time to
    // arrive, before he mutes somebody else.
    room.setRole(room.get(benId), 'moderator');
    await client.settled();
    ben.muteParticipant(me(), 'audio');
    await expectTold(client, mic(true));

    client.emit('TOGGLE_SCREEN_SHARE', { enabled: true });
    // The host's mute is still in force, so the camera goes from 4 to 20 here and back to 4 when
    // sharing stops, not to 0. The camera's event comes before the one about sharing both times.
    await expectTold(client, camera(20), ['SCREEN_SHARE_TOGGLED', { participantId: me(), sharing: true }]);
    client.emit('TOGGLE_SCREEN_SHARE', { enabled: false });
    await expectTold(client, camera(4), ['SCREEN_SHARE_TOGGLED', { participantId: me(), sharing: false }]);
    await ben.addTrack((await VirelMeetJS.createLocalTracks({ devices: ['desktop'] }))[0]);
    await expectTold(client, ['SCREEN_SHARE_TOGGLED', { participantId: benId, sharing: true }]);
    // He leaves while still sharing, so the end of his share has to be reported without his
    // stopping it. It comes after the news that he has left.
    ben.leave();
    await expectTold(
        client,
        ['PARTICIPANT_LEFT', { participantId: benId }],
        ['SCREEN_SHARE_TOGGLED', { participantId: benId, sharing: false }]
    );

    client.emit('HANG_UP');
    // Both devices are reported as unmuted before the end, yet `isAudioMuted` is true in the
    // terminating event. That flag is therefore not simply the value of the last mute event.
    // READY_TO_CLOSE comes last, once the meeting has been reported as over.
    await expectTold(client, mic(false), camera(0), isOver(true), CLOSE);
});

test('a host that takes the client away hears of the end, and not of devices that would be on', async () => {
    const { client } = await meet();

    // Both devices are muted first so that a reset would show: going back to unmuted would bring
    // `mic(false)` and `camera(0)`, as a hang-up does.
    client.emit('SET_AUDIO_MUTED', { muted: true });
    client.emit('SET_VIDEO_MUTED', { muted: true });
    await expectTold(client, mic(true), camera(4));
    client.stop();
    // No READY_TO_CLOSE is expected either, as it was the host that took the client away.
    await expectTold(client, ['CONFERENCE_BLURRED', {}], isOver(true));
});

test('the host knows whether a microphone is on that opens late or not at all', async () => {
    const { createLocalTracks } = VirelMeetJS;
    // Does nothing until a microphone is asked for; `asked` then replaces it with the function
    // that settles the pending request.
    let answer = (_isAllowed: boolean) => {};
    const asked = () => new Promise<boolean>(resolve => (answer = resolve));

    vi.spyOn(VirelMeetJS, 'createLocalTracks').mockImplementation(async options => {
        // Requests for audio wait here until the test answers, while those for other devices go
        // straight to the real function. A refusal becomes an exception, as when a device cannot
        // be opened.
        if (options?.devices?.includes('audio') && !(await asked())) {
            throw new Error('The phone gives no microphone');
        }

        return createLocalTracks(options);
    });
    // The replaced function belongs to a library object that the other tests share, so it has to
    // be put back even when this test fails.
    onTestFinished(() => void vi.restoreAllMocks());
    // The meeting is entered while the phone has not answered yet, and the microphone counts as on
    // until it does.
    const { client } = await meet();

    answer(false);
    await expectTold(client, mic(true));
    client.emit('SET_AUDIO_MUTED', { muted: false });
    await expectTold(client, mic(false));
    // Unmuting asks for the microphone once more, and `answer` now belongs to that second request.
    // The host was told `mic(false)` while the request was still open, so success brings no
    // further event.
    answer(true);
    await expectTold(client);
});

/** The chat comes over the meeting, or goes. */
const chat = (isOpen: boolean): Told[] => [
    ['CHAT_TOGGLED', { isOpen }],
    [isOpen ? 'CONFERENCE_BLURRED' : 'CONFERENCE_FOCUSED', {}]
];

/**
 * Looks at the state and leaves the events alone, so they are all still there for the next
 * `expectTold`. Waiting between opening and closing makes sure that the two are seen as separate
 * changes.
 */
const isChatOpen = (client: Client, isOpen: boolean) =>
    vi.waitFor(() => expect(client.store.getState()['features/chat'].isOpen).toBe(isOpen));

test('the host talks with the people in the meeting', async () => {
    const { client, me } = await meet({ props: { url, userInfo: { displayName: 'Anna', email: 'anna@test' } } });
    const ben = await client.enter('weekly', 'Ben');
    const benId = ben.myUserId();
    // What reaches the other side, marked by whether it came to everybody or to Ben alone. The
    // host's events cannot show this.
    const heard: unknown[][] = [];

    ben.on('conference.MESSAGE_RECEIVED', (_, text) => heard.push(['all', text]));
    ben.on('conference.PRIVATE_MESSAGE_RECEIVED', (_, text) => heard.push(['Ben', text]));
    ben.on('conference.ENDPOINT_MESSAGE_RECEIVED', (_, data) => heard.push(['Ben', data]));
    // Drops the news of Ben's arrival, which another test covers.
    client.events.length = 0;

    client.emit('SEND_CHAT_MESSAGE', { message: 'Hello' });
    client.emit('SEND_CHAT_MESSAGE', { message: 'Who is gone hears nothing, nor does anybody else', to: 'gone' });
    client.emit('SEND_CHAT_MESSAGE', { message: 'Psst', to: benId });
    client.emit('SEND_ENDPOINT_TEXT_MESSAGE', { message: 'Note', to: benId });
    // Of the four messages, the one to everybody comes back to the host, with the user's own id as
    // the sender. The private ones and the endpoint text give no event.
    await expectTold(client, [
        'CHAT_MESSAGE_RECEIVED',
        { isPrivate: false, message: 'Hello', senderId: me(), timestamp: undefined }
    ]);
    // The message to 'gone' is in neither form here: it is dropped and does not turn into one for
    // everybody.
    expect(heard).toEqual([
        ['all', 'Hello'],
        ['Ben', 'Psst'],
        ['Ben', { name: 'endpoint-text-message', text: 'Note' }]
    ]);

    client.emit('OPEN_CHAT', { to: benId });
    await isChatOpen(client, true);
    client.emit('CLOSE_CHAT');
    await isChatOpen(client, false);
    // The number is returned with the answer, so that a host can match it to its question.
    client.emit('RETRIEVE_PARTICIPANTS_INFO', { requestId: 7 });
    ben.sendTextMessage('Hi');
    ben.sendPrivateTextMessage(me(), 'Yes?');
    ben.sendEndpointMessage(me(), { name: 'endpoint-text-message', text: 'Seen' });
    // Expected to stay without an event: an endpoint message is passed on to the host by its name,
    // and this one has another.
    ben.sendEndpointMessage(me(), { name: 'something else', text: 'Seen' });
    // His address arrives after the list of participants was asked for, so his entry there has
    // neither `email` nor `jwtId`. The `jwtId` expected in the last event is the part of the
    // address before the '@', as it is for the local user in the list.
    ben.sendCommand('email', { value: 'ben@virtual.test' });
    await expectTold(
        client,
        ...chat(true),
        ...chat(false),
        [
            'PARTICIPANTS_INFO_RETRIEVED',
            {
                participantsInfo: [
                    {
                        email: 'anna@test',
                        isLocal: true,
                        jwtId: 'anna',
                        name: 'Anna',
                        participantId: me(),
                        role: 'moderator'
                    },
                    { isLocal: false, name: 'Ben', participantId: benId, role: 'participant' }
                ],
                requestId: 7
            }
        ],
        ['CHAT_MESSAGE_RECEIVED', { isPrivate: false, message: 'Hi', senderId: benId }],
        ['CHAT_MESSAGE_RECEIVED', { isPrivate: true, message: 'Yes?', senderId: benId }],
        ['ENDPOINT_TEXT_MESSAGE_RECEIVED', { message: 'Seen', senderId: benId }],
        ['NEW_JWT_USER_JOINED', { jwtId: 'ben' }]
    );
});

test('who is written to alone is so until the chat closes, and the chat closes with its meeting', async () => {
    const { client, me } = await meet();
    const ben = await client.enter('weekly', 'Ben');
    const said = (message: string): Told => ['CHAT_MESSAGE_RECEIVED', { isPrivate: false, message, senderId: me() }];

    client.events.length = 0;
    client.emit('OPEN_CHAT', { to: ben.myUserId() });
    await isChatOpen(client, true);
    // There is no `to` here, so the chat that is open for Ben decides who gets it. A private
    // message is not echoed to the host, and so none is expected below.
    client.emit('SEND_CHAT_MESSAGE', { message: 'To Ben' });
    client.emit('CLOSE_CHAT');
    await isChatOpen(client, false);
    // Closing the chat has ended the private exchange. The same command now reaches everybody and
    // comes back as an event.
    client.emit('SEND_CHAT_MESSAGE', { message: 'To all' });
    await expectTold(client, ...chat(true), ...chat(false), said('To all'));

    // What is meant for somebody who has left is not for everybody.
    client.emit('OPEN_CHAT', { to: 'gone' });
    await isChatOpen(client, true);
    client.emit('SEND_CHAT_MESSAGE', { message: 'To whom?' });
    client.emit('CLOSE_CHAT');
    await isChatOpen(client, false);
    await expectTold(client, ...chat(true), ...chat(false));

    client.emit('OPEN_CHAT', { to: ben.myUserId() });
    await isChatOpen(client, true);
    client.emit('HANG_UP');
    // Just the first of the two closing events is expected: the chat goes, but there is no meeting
    // left behind it to be focused again.
    await expectTold(client, ...chat(true), chat(false)[0], camera(0), isOver(true), CLOSE);
});

test('another meeting is not opened behind the chat of the last one', async () => {
    const { client } = await meet();

    client.emit('OPEN_CHAT');
    await isChatOpen(client, true);
    // Removes the opening's own CONFERENCE_FOCUSED, and the blur that the chat brought, so that
    // the focus looked for below must come from the new meeting.
    client.events.length = 0;
    client.update({ url: `${SERVER}Other` });
    // The service finds rooms by lower-case names: 'Other' in the address is 'other' here.
    await vi.waitFor(() => expect(client.service.getRoom('other')?.people).toHaveLength(1));
    expect(client.events.map(({ name }) => name)).toContain('CONFERENCE_FOCUSED');
});

test('a host that invites people by itself can be asked again', async () => {
    const { client } = await meet({ props: { flags: { externalInvitation: true }, url } });
    const asked: Told = ['EXTERNAL_INVITATION', { roomName: 'Weekly' }];

    await client.press('lonelyMeetingExperience.button');
    await expectTold(client, asked);
    // The host gives no answer after the first press. The button has to work again all the same
    // and must not wait for one.
    await client.press('lonelyMeetingExperience.button');
    await expectTold(client, asked);
});

test('the host changes how the meeting looks and what it shows', async () => {
    const { client, me } = await meet();
    const state = () => client.store.getState();

    // The translations are one instance for all tests in this file, so the language has to go back
    // even when a check fails.
    onTestFinished(async () => void (await i18nInstance.changeLanguage('en')));

    client.emit('SET_ALIAS_NAME', { id: me(), name: 'The boss' });
    client.emit('TOGGLE_CAMERA');
    client.emit('SET_CLOSED_CAPTIONS_ENABLED', { enabled: true });
    client.emit('CHANGE_LANGUAGE', { language: 'zhCN' });
    // None of the four commands is reported back. Their effects are therefore read from the state,
    // from the room and from the translations.
    await expectTold(client);
    expect(state()['features/base/participants'].aliasNameList).toEqual({ [me()]: 'The boss' });
    expect(state()['features/base/media'].video.facingMode).toBe('environment');
    // The properties are text, hence 'true' as a string. The language for translation is still
    // 'en', although the client itself has been switched to another one after the captions were
    // turned on.
    expect(client.service.getRooms()[0].get(me()).properties).toMatchObject({
        requestingTranscription: 'true',
        translation_language: 'en'
    });
    expect(i18nInstance.language).toBe('zhCN');
});

test('the host is not told of what moderation refuses', async () => {
    const client = await startClient();
    // She enters before the client has a meeting to open. Elsewhere in these tests the first to
    // come in is the moderator and the next a participant, and here that leaves the moderating to
    // her.
    const dora = await client.enter('weekly', 'Dora');

    client.events.length = 0;
    client.update({ url });
    await expectTold(client, ...OPENED, isEntered());
    // Muted before moderation starts, since it is the unmuting that is to be refused.
    client.emit('SET_AUDIO_MUTED', { muted: true });
    await expectTold(client, mic(true));
    dora.enableAVModeration('audio');
    await client.settled();
    client.emit('SET_AUDIO_MUTED', { muted: false });
    // A refused command must leave no trace, not even a short `mic(false)` that is taken back.
    await expectTold(client);
});

test('the same meeting is opened again as it was, and goes on in a breakout room', async () => {
    const { client } = await meet();
    // Read from the state at each use, because reopening the meeting puts another conference
    // there.
    const getConference = () => client.store.getState()['features/base/conference'].conference!;
    const reopened: Told[] = [
        camera(0),
        ['CONFERENCE_WILL_JOIN', { url }],
        ['CONFERENCE_BLURRED', {}],
        ['CONFERENCE_FOCUSED', {}]
    ];

    client.emit('SET_AUDIO_MUTED', { muted: true });
    await expectTold(client, mic(true));
    client.store.dispatch(reloadNow());
    // The end of the old conference is reported while the new one is being opened, before it is
    // entered. The microphone was muted before and is still so on entering.
    await expectTold(client, ...reopened, isOver(true), isEntered(true));

    // What is left only after the user has come back is no end of the meeting.
    const first = getConference();
    // Bound, because it is called later as a plain function and would lose its conference
    // otherwise.
    const leave = first.leave.bind(first);
    let finish = () => {};

    // Holds the leaving back until the test calls `finish`, so that the new conference is entered
    // before the old one has been left.
    first.leave = reason => new Promise(resolve => (finish = () => resolve(leave(reason))));
    client.store.dispatch(reloadNow());
    await expectTold(client, ...reopened, isEntered(true));
    finish();
    // The old conference was left too late to count as an end, so no CONFERENCE_TERMINATED comes.
    // The new conference merely sees a participant with the old id go.
    await expectTold(client, ['PARTICIPANT_LEFT', { participantId: first.myUserId() }]);

    getConference().getBreakoutRooms().createBreakoutRoom('Corner');
    await client.settled();

    const corner = Object.values(getBreakoutRooms(client.store.getState())).find(({ isMainRoom }) => !isMainRoom);

    client.store.dispatch(moveToRoom(corner?.id));
    // The move is told as an end and a new entry under the same `url`. Neither
    // CONFERENCE_WILL_JOIN nor READY_TO_CLOSE comes with it, so the host does not close, and the
    // microphone is still muted.
    await expectTold(client, isOver(true), camera(0), isEntered(true));
});

describe('a meeting that refuses the user', () => {
    const e = errors.conference;
    const refuse = (name: string, ...params: unknown[]): RoomSettings => ({ refusal: { name, message: '', params } });
    /** The user still sees the meeting's screen, and what it says. */
    const triesAgain = (error: string) => [isOver(false, error), isOver(false)];
    // The end is reported twice, first with the error and then without. In contrast to
    // `triesAgain`, `isAudioMuted` is true in both.
    const stays = (error: string) => [isOver(true, error), isOver(true)];
    // Here the client gives up the meeting by itself: the camera is reset between the two ends,
    // and READY_TO_CLOSE lets the host take the client away.
    const leaves = (error: string) => [isOver(true, error), camera(0), isOver(true), CLOSE];

    // An empty outcome means that the host hears neither of an entry nor of an end while the user
    // is asked for something. The name of the error alone does not decide the rest:
    // CONFERENCE_DESTROYED closes the client with the reason 'nobody knows', but leaves it open
    // with 'The meeting has been terminated'.
    test.each<[string, RoomSettings, Told[]]>([
        ['asks for a password', { password: 'x' }, []],
        ['waits for a moderator', { loginRequired: true }, []],
        ['has a lobby', { lobby: true, loginRequired: true }, [['CONFERENCE_BLURRED', {}]]],
        ['lets this user not in', refuse(e.CONFERENCE_ACCESS_DENIED), stays(e.CONFERENCE_ACCESS_DENIED)],
        ['is over', refuse(e.CONFERENCE_DESTROYED, 'nobody knows'), leaves(e.CONFERENCE_DESTROYED)],
        ['was ended', refuse(e.CONFERENCE_DESTROYED, 'The meeting has been terminated'), stays(e.CONFERENCE_DESTROYED)],
        ['restarts', refuse(e.CONFERENCE_RESTARTED), stays(e.CONFERENCE_RESTARTED)],
        ['has a broken line', refuse(e.CONNECTION_ERROR, 'no route'), stays(e.CONNECTION_ERROR)],
        ['is full', refuse(e.CONFERENCE_MAX_USERS), stays(e.CONFERENCE_MAX_USERS)],
        ['is forbidden', refuse(e.NOT_ALLOWED_ERROR, 'no'), triesAgain(e.NOT_ALLOWED_ERROR)],
        ['finds no common media', refuse(e.OFFER_ANSWER_FAILED), triesAgain(e.OFFER_ANSWER_FAILED)]
    ])('%s', async (_, room, outcome) => {
        await expectTold(await startClient({ props: { url }, room }), ...OPENED, ...outcome);
    });
});

test('a host without the module for events has its callbacks and a notice of the meeting', async () => {
    const calls: unknown[][] = [];
    const write =
        (name: string) =>
        (...args: unknown[]) =>
            void calls.push([name, ...args]);
    // Whatever property is read from it is a function that records its calls. A callback that
    // nobody expected therefore shows up in `calls` too, without a list of names to keep.
    const rnSdkHandlers = new Proxy({}, { get: (_, name) => write(String(name)) });
    const client = await startClient({
        hostModules: {
            ExternalAPI: undefined,
            VLOngoingConference: { abort: write('abort'), launch: write('launch') }
        },
        props: { rnSdkHandlers, url }
    });

    // The counterpart of `expectTold` for callbacks: it waits for an exact match and then empties
    // the list, but does not look again after settling.
    const expectCalls = async (...expected: unknown[][]) => {
        await vi.waitFor(() => expect(calls).toEqual(expected));
        calls.length = 0;
    };

    // Callbacks differ from events in more than their names: the local participant is announced
    // too, and the microphone's state is given at the start. The notice is launched after the
    // meeting is about to be joined and before it has been.
    await expectCalls(
        ['onParticipantJoined', expect.objectContaining({ isLocal: true })],
        ['onAudioMutedChanged', false],
        ['onVideoMutedChanged', false],
        ['onConferenceFocused'],
        ['onConferenceWillJoin'],
        ['launch'],
        ['onConferenceJoined']
    );

    const ben = await client.enter('weekly', 'Ben');

    ben.leave();
    // Dispatched right after Ben starts to leave. His departure takes longer to arrive, so
    // picture-in-picture is expected before it.
    client.store.dispatch(enterPictureInPicture());
    await expectCalls(
        ['onParticipantJoined', expect.objectContaining({ name: 'Ben', participantId: ben.myUserId() })],
        ['onEnterPictureInPicture'],
        ['onParticipantLeft', { id: ben.myUserId() }]
    );

    client.emit('HANG_UP');
    // Handing over the same handlers again right after the hang-up must neither repeat nor lose a
    // callback: the list below has each of them once, with the notice taken away first.
    client.update({ rnSdkHandlers });
    await expectCalls(['abort'], ['onAudioMutedChanged', false], ['onVideoMutedChanged', false], ['onReadyToClose']);
    // Without the module there is nothing to carry events, so the whole meeting has left this list
    // empty.
    expect(client.events).toEqual([]);
});
