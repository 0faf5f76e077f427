/*
 * Plays meetings against a simulated deployment and checks what the user gets to see and hear of
 * recordings, live streams and their text. A typical test opens a room, dispatches an action or
 * lets another participant act, waits for things to settle and then reads the client's state. The
 * waiting matters, because the deployment's answers arrive later than the dispatch returns. The
 * first table and the last differ: they put questions directly to functions, with a patched state
 * or a plain text.
 */
import { expect, test, vi } from 'vitest';

import { stage } from '../../local/phone/react-native-web/stage';
import { playDeployment } from '../base/conference/testing/playDeployment';
import type { Config } from '../base/config/types';
import { participantUpdated } from '../base/participants/actions';
import { getLocalParticipant } from '../base/participants/functions';
import type { RootState } from '../base/redux/types';
import { updateDropboxToken } from '../dropbox/actions';
import { answerNotification } from '../notifications/actions';
import { chooseSubtitles, setRequestingSubtitles } from '../subtitles/actions';
import { isTextRecorded } from '../transcribing/functions';
import { startFileRecording, startLiveStream, stopFileRecording } from './actions';
import {
    canStopRecording,
    getSessionStatusToShow,
    isBeingRecorded,
    isFileRecordingRunning,
    isLiveStreamButtonVisible,
    isLiveStreamRunning,
    isRecordButtonVisible
} from './functions';
import { highlightMeetingMoment } from './highlight';
import { looksLikeStreamKey } from './streamKey';

type Client = Awaited<ReturnType<typeof playDeployment>>;

/**
 * Enables all three services. Tests that need more spread it and add their own settings.
 */
const RECORDING: Config = {
    liveStreaming: { enabled: true },
    recordingService: { enabled: true },
    transcription: { enabled: true }
};
/**
 * The usual request to record; a test changes just the fields it is about.
 */
const TO_SERVICE = { recordAudioAndVideo: true, service: 'recording-service', share: true, transcribe: false } as const;

/**
 * Looks at the descriptions, not the titles. A notice with a title alone, such as the one for a
 * link that could not be fetched, is therefore left out, and so are notices of other features.
 */
const notices = ({ getState }: Client) =>
    getState()
        ['features/notifications'].notifications.map(({ props }) => props.descriptionKey)
        .filter(key => /^(recording|liveStreaming)\./.test(key ?? ''));

/**
 * Sounds are kept under their names, so a sound that was not played is expected to be missing from
 * the keys.
 */
const sounds = ({ getState }: Client) => Object.keys(getState()['features/base/sounds']);

/** What the menu offers, and what of it can't be pressed now. */
const describeButtons = (state: RootState) =>
    [
        isRecordButtonVisible(state) && (isLiveStreamRunning(state) ? '(record)' : 'record'),
        isLiveStreamButtonVisible(state) && (isFileRecordingRunning(state) ? '(stream)' : 'stream'),
        canStopRecording(state) && 'stop'
    ]
        .filter(Boolean)
        .join(' ');

/**
 * What is left out stands for the usual case: a moderator without a token, outside a breakout
 * room, with the three services enabled, no Dropbox and nothing running.
 */
interface Situation {
    config?: Config;
    dropbox?: boolean;
    features?: Record<string, string>;
    isGuest?: boolean;
    isInBreakoutRoom?: boolean;
    running?: 'file' | 'stream';
}

// Brackets mean visible but not to be pressed. While a file is recorded, a moderator gets "record
// (stream) stop". With a token that forbids recording, "record" and "stop" both go, but the stream
// stays, as it depends on the role and not on the token.
test.each<[string, Situation, string]>([
    ['a moderator', {}, 'record stream'],
    ['a guest', { isGuest: true }, ''],
    ['a guest while it is recorded', { isGuest: true, running: 'file' }, ''],
    ['a moderator while it is recorded', { running: 'file' }, 'record (stream) stop'],
    ['a moderator while it is streamed', { running: 'stream' }, '(record) stream'],
    ['a moderator in a breakout room', { isInBreakoutRoom: true }, ''],
    ['a moderator whose token lets them', { features: { recording: 'true' } }, 'record stream'],
    ['a moderator whose token does not', { features: { recording: 'false' }, running: 'file' }, '(stream)'],
    ['a moderator without a target', { config: {} }, ''],
    ['a moderator with Dropbox alone', { config: { dropbox: { appKey: 'key' } }, dropbox: true }, 'record'],
    ['a moderator whose host has no Dropbox', { config: { dropbox: { appKey: 'key' } } }, '']
])('%s is offered what they may do', async (_, situation, expected) => {
    const { config = RECORDING, dropbox, features, isGuest, isInBreakoutRoom, running } = situation;
    const client = await playDeployment({ config });

    // Set in each case, even to undefined, because the stage is shared and the Dropbox of one case
    // would otherwise remain for the next.
    stage.modules.Dropbox = dropbox ? { ENABLED: true } : undefined;
    await client.open('talk');
    const state = { ...client.getState() };
    const { local } = state['features/base/participants'];
    // A copy with another answer about breakout rooms, so that no such room has to be played. The
    // type cast below is needed because the copy is not a full conference.
    const conference = {
        ...state['features/base/conference'].conference!,
        getBreakoutRooms: () => ({ isBreakoutRoom: () => Boolean(isInBreakoutRoom) })
    };

    // Taken from an opened meeting and changed only where the situation asks for it. Without
    // features there is no token either, so the role alone decides on recording.
    expect(
        describeButtons({
            ...state,
            'features/base/conference': { conference: conference as never },
            'features/base/jwt': features ? { jwt: 'token' } : {},
            'features/base/participants': {
                ...state['features/base/participants'],
                local: { ...local!, features, role: isGuest ? 'participant' : 'moderator' }
            },
            'features/recording': {
                ...state['features/recording'],
                sessionDatas: running ? [{ id: 'one', mode: running, status: 'on' }] : []
            }
        })
    ).toBe(expected);
});

test('a recording is told to everybody from its start to its end, and to nobody after the meeting', async () => {
    const client = await playDeployment({ config: RECORDING });

    await client.open('talk');
    const ben = await client.enter('talk', 'Ben');

    client.dispatch(startFileRecording(TO_SERVICE));
    await client.settle();
    expect(notices(client)).toContain('recording.onBy');
    expect(sounds(client)).toContain('RECORDING_ON_SOUND');
    expect(getSessionStatusToShow(client.getState(), 'file')).toBe('on');

    client.dispatch(stopFileRecording());
    await client.settle();
    expect(notices(client)).toContain('recording.offBy');
    // Both notices have the same progress id, so the one for the end has taken the place of the
    // one for the start.
    expect(notices(client)).not.toContain('recording.onBy');
    expect(sounds(client)).toContain('RECORDING_OFF_SOUND');
    // Read from Ben's side, to show that the end of the recording reaches the others through the
    // meeting's metadata.
    expect(ben.getMetadataHandler().getMetadata().recording).toEqual({ isTranscribingEnabled: false });

    // The key has only two groups and spaces around it, and the stream starts all the same: its
    // form is not tested at this point.
    client.dispatch(startLiveStream(' abcd-1234 '));
    await client.settle();
    expect(notices(client)).toContain('liveStreaming.onBy');
    // Going to another room leaves the first one, which clears the sessions. Without that, the
    // label of the stream would be shown here too.
    await client.open('other');
    expect(getSessionStatusToShow(client.getState(), 'stream')).toBeUndefined();
});

test.each([true, false])('everybody gets the link of a recording if the user wants it: %s', async share => {
    const client = await playDeployment({ config: RECORDING });

    await client.open('talk');
    // The spy still calls the real method and only notes what it was given.
    const startRecording = vi.spyOn(client.getState()['features/base/conference'].conference!, 'startRecording');

    // The wish to share travels inside a JSON text. The call is made while dispatching, so there
    // is no need to wait before looking at it.
    client.dispatch(startFileRecording({ ...TO_SERVICE, share }));
    expect(JSON.parse(startRecording.mock.lastCall![0].appData!)).toEqual({ file_recording_metadata: { share } });
});

// The first two have texts of their own; "error" stands for the codes that get the general text.
test.each([
    ['service-unavailable', 'recording.unavailable'],
    ['resource-constraint', 'recording.busy'],
    ['error', 'recording.error']
])('a recorder that answers "%s" is told, and what was to be written down ends', async (recordingError, text) => {
    const client = await playDeployment({ config: RECORDING, rooms: { talk: { recordingError } } });

    await client.open('talk');
    // Text is asked for along with the recording, so that there is something to end when the
    // recorder refuses.
    client.dispatch(startFileRecording({ ...TO_SERVICE, transcribe: true }));
    await client.settle();
    expect(notices(client)).toContain(text);
    expect(sounds(client)).not.toContain('RECORDING_ON_SOUND');
    expect(isFileRecordingRunning(client.getState())).toBe(false);
    // The request for text has to be withdrawn too, or the meeting would be written down without
    // being recorded.
    expect(client.getState()['features/subtitles']._requestingSubtitles).toBe(false);
});

test('whoever starts a recording while it is being started changes nothing of it', async () => {
    const client = await playDeployment({ config: RECORDING });

    await client.open('talk');
    const ben = await client.enter('talk', 'Ben');
    // Changes the recording in the room directly, as if somebody else were behind it.
    const tell = (status: 'on' | 'pending', initiator?: string) =>
        client.room('talk')!.setRecording({ id: 'one', initiator, mode: 'file', status });

    // This one is already pending when the client tries to start its own, which is why the attempt
    // is refused as a session that is already active.
    tell('pending');
    client.dispatch(startFileRecording({ ...TO_SERVICE, transcribe: true }));
    await client.settle();
    tell('on');
    // The same session is told twice, first without and then with the one who started it. The
    // notice has to name Ben, though the first message didn't.
    tell('on', ben.myUserId());
    await client.settle();
    expect(notices(client)).toEqual(expect.arrayContaining(['recording.sessionAlreadyActive', 'recording.onBy']));
    // The client wanted text, but the recording that runs is Ben's, so the refused attempt must
    // leave no text behind.
    expect(isTextRecorded(client.getState())).toBe(false);
    expect(client.getState()['features/subtitles']._requestingSubtitles).toBe(false);
});

// With nothing running before, the session "new" is taken for the client's own and gets its text.
// With "other" already on, the same session is merely told again, so it isn't the client's and
// gets none.
test.each([
    ['is the own one', undefined, true],
    ['is not, where another one was running', 'other', false]
])('a recording that names nobody %s', async (_, running, isOwn) => {
    const client = await playDeployment({ config: RECORDING });
    const tell = (id: string) => client.room('talk')!.setRecording({ id, mode: 'file', status: 'on' });

    await client.open('talk');
    // The start goes nowhere, so the sessions that the client hears of are just those the test
    // tells it.
    vi.spyOn(client.getState()['features/base/conference'].conference!, 'startRecording').mockReturnValue();
    if (running) {
        tell(running);
        await client.settle();
    }
    client.dispatch(startFileRecording({ ...TO_SERVICE, transcribe: true }));
    tell(running ?? 'new');
    await client.settle();
    expect(isTextRecorded(client.getState())).toBe(isOwn);
});

test('a recording to Dropbox has no text, though others read subtitles', async () => {
    const client = await playDeployment({ config: { ...RECORDING, dropbox: { appKey: 'key' } } });

    await client.open('talk');
    const ben = await client.enter('talk', 'Ben');

    // Gives the client access to Dropbox before it records there.
    client.dispatch(updateDropboxToken('token'));
    client.dispatch(startFileRecording({ ...TO_SERVICE, service: 'dropbox', transcribe: true }));
    await client.settle(2000);
    expect(isTextRecorded(client.getState())).toBe(false);
    // Ben asks for subtitles and then no longer does. If the recording had left a request for text
    // behind, the transcriber would still be in the room at the end.
    ben.setLocalParticipantProperty('requestingTranscription', true);
    await client.settle();
    ben.setLocalParticipantProperty('requestingTranscription', false);
    await client.settle();
    expect(client.room('talk')?.occupants.has('transcriber')).toBe(false);
});

test('a recording is told to who comes later, though whoever started it has left', async () => {
    const client = await playDeployment({ config: RECORDING });
    // Ben and Dora are there before the client. Dora stays, so the room isn't empty when Ben
    // leaves, and the recording can still be told to the client.
    const ben = await client.enter('talk', 'Ben');

    await client.enter('talk', 'Dora');
    ben.startRecording({ mode: 'file' });
    await client.settle();
    ben.leave();
    await client.settle();
    await client.open('talk');
    // The whole list is compared: one notice, and without a name, since Ben is unknown to somebody
    // who came after he left.
    expect(notices(client)).toEqual(['recording.on']);
});

test('who writes the meeting down counts as a recorder, unless it is for subtitles', async () => {
    const client = await playDeployment({ config: RECORDING });

    await client.open('talk');
    // Subtitles alone bring text into the meeting but are no recording, so no notice is expected.
    client.dispatch(setRequestingSubtitles(true));
    await client.settle();
    expect(notices(client)).toEqual([]);
    // Without audio and video there is no session for a file; the text alone makes it a recording
    // that can be stopped.
    client.dispatch(startFileRecording({ ...TO_SERVICE, recordAudioAndVideo: false, transcribe: true }));
    await client.settle();
    expect(notices(client)).toEqual(['recording.on']);
    expect(canStopRecording(client.getState())).toBe(true);
    client.dispatch(stopFileRecording());
    await client.settle();
    // The notice for the end replaces the one for the start, so exactly one is left.
    expect(notices(client)).toEqual(['recording.off']);
});

test('a text that is written after a recording is not told as stopped', async () => {
    const client = await playDeployment({ config: RECORDING });

    await client.open('talk');
    client.dispatch(startFileRecording(TO_SERVICE));
    await client.settle();
    client.dispatch(stopFileRecording());
    await client.settle();
    // The earlier recording has left a session with the status "off". The start of the text alone
    // has to clear it.
    client.dispatch(startFileRecording({ ...TO_SERVICE, recordAudioAndVideo: false, transcribe: true }));
    await client.settle();
    expect(isBeingRecorded(client.getState())).toBe(true);
    // If the old session were still in the list, this would be "off" while the meeting is in fact
    // being recorded.
    expect(getSessionStatusToShow(client.getState(), 'file')).toBeUndefined();
});

test('the text of a recording ends with it, whoever asked for it, and no meeting after that is written down', async () => {
    const client = await playDeployment({ config: RECORDING });
    const isWritten = (room: string) => Boolean(client.room(room)?.occupants.has('transcriber'));

    await client.open('talk');
    const ben = await client.enter('talk', 'Ben');

    client.dispatch(startFileRecording({ ...TO_SERVICE, transcribe: true }));
    await client.settle(2000);
    // Choosing subtitles and switching them off again must not take the text away from the
    // recording, which still needs it.
    client.dispatch(chooseSubtitles('translation-languages:fr'));
    client.dispatch(chooseSubtitles('transcribing.subtitlesOff'));
    await client.settle();
    expect(isWritten('talk')).toBe(true);

    const [{ id }] = client.getState()['features/recording'].sessionDatas;

    // Ben is made a moderator first, since he is to stop a recording that he didn't start.
    client.room('talk')!.setRole(client.room('talk')!.get(ben.myUserId()), 'moderator');
    ben.getMetadataHandler().setMetadata('recording', { isTranscribingEnabled: false });
    ben.stopRecording(id);
    await client.settle();
    // The client asked for the text and Ben ended the recording, so the client has to withdraw its
    // own request when it sees that.
    expect(isWritten('talk')).toBe(false);

    // This time the recording is still going on when the client moves to another room, and the
    // request for text must not move with it.
    client.dispatch(startFileRecording({ ...TO_SERVICE, transcribe: true }));
    await client.settle(2000);
    await client.open('other');
    expect(isWritten('other')).toBe(false);
});

test('the text of a recording goes on when whoever started it leaves, as long as somebody can stop it', async () => {
    const client = await playDeployment({ config: RECORDING });
    const isWritten = () => Boolean(client.room('talk')?.occupants.has('transcriber'));

    const ben = await client.enter('talk', 'Ben');

    await client.open('talk');
    // Ben asks for the text and marks it in the metadata as that of a recording. There is no
    // session for a file here.
    ben.setLocalParticipantProperty('requestingTranscription', true);
    ben.getMetadataHandler().setMetadata('recording', { isTranscribingEnabled: true });
    await client.settle();
    ben.leave();
    await client.settle();
    // Ben's request went with him. The text goes on because the client, which may stop the
    // recording, had asked for it as well.
    expect([isWritten(), canStopRecording(client.getState())]).toEqual([true, true]);
    client.dispatch(stopFileRecording());
    await client.settle();
    expect(isWritten()).toBe(false);
});

test('subtitles that the host switched off stay off when a recording ends', async () => {
    const client = await playDeployment({ config: RECORDING });

    await client.open('talk');
    // Switched off explicitly before the recording, which then asks for text on its own account.
    client.dispatch(setRequestingSubtitles(false));
    client.dispatch(startFileRecording({ ...TO_SERVICE, transcribe: true }));
    await client.settle(2000);
    client.dispatch(stopFileRecording());
    await client.settle();
    // Compares these three fields and no others. The end of the recording has to withdraw the
    // request without bringing subtitles or a language back.
    expect(client.getState()['features/subtitles']).toMatchObject({
        _displaySubtitles: false,
        _language: null,
        _requestingSubtitles: false
    });
});

test('who recorded to Dropbox before still gets the link of a recording that the deployment keeps', async () => {
    const client = await playDeployment({
        config: { ...RECORDING, dropbox: { appKey: 'key' }, recordingSharingUrl: 'https://links.test' }
    });
    // Makes one recording from start to end and returns the notices as they were before it was
    // stopped. While it runs, every request made with fetch gets the given object as its answer.
    const record = async (service: 'dropbox' | 'recording-service', link: object) => {
        vi.stubGlobal('fetch', async () => Response.json(link));
        client.dispatch(startFileRecording({ ...TO_SERVICE, service }));
        await client.settle(2000);
        const found = notices(client);

        client.dispatch(stopFileRecording());
        await client.settle(5000);

        return found;
    };

    stage.modules.Dropbox = { ENABLED: true };
    // The tenant in the path makes this a hosted meeting, without which no link would be asked
    // for.
    await client.open('kvorm-magic-cookie-demo/talk');
    client.dispatch(updateDropboxToken('token'));
    // The order matters: recording to Dropbox first shows that this choice doesn't stick. The
    // second recording is answered without a link, and as that error has only a title the list is
    // empty. The third gets its link.
    expect(await record('dropbox', {})).toEqual(['recording.onBy']);
    expect(await record('recording-service', {})).toEqual([]);
    expect(await record('recording-service', { url: 'https://links.test/1' })).toEqual(['recording.linkGenerated']);
});

test.each([
    [200, 'recording.highlightMomentSuccess'],
    [500, 'recording.highlightMomentError']
])('a highlight that is answered with %d is told', async (status, title) => {
    // No recording is configured or running, as the action itself asks only for the address.
    const client = await playDeployment({ config: { webhookProxyUrl: 'https://hooks.test' } });

    await client.open('talk');
    vi.stubGlobal('fetch', async () => new Response('', { status }));
    // The promise ends after the notification is dispatched, so waiting for it is enough.
    await client.dispatch(highlightMeetingMoment());
    // Titles are compared here because the notice of a failure has no description.
    expect(client.getState()['features/notifications'].notifications.map(({ props }) => props.titleKey)).toContain(
        title
    );
});

test('a moderator is asked once whether to record', async () => {
    const client = await playDeployment({ config: { ...RECORDING, recordings: { suggestRecording: true } } });
    const suggestion = () =>
        client
            .getState()
            ['features/notifications'].notifications.find(({ uid }) => uid === 'START_RECORDING_NOTIFICATION_ID');

    await client.open('talk');
    // The first button of the suggestion starts the recording, as the status checked below shows.
    client.dispatch(answerNotification(suggestion()!.uid, suggestion()!.props.actions![0]));
    await client.settle();
    expect(suggestion()).toBeUndefined();
    expect(getSessionStatusToShow(client.getState(), 'file')).toBe('on');
    client.dispatch(stopFileRecording());
    // The role is told once more though it hasn't changed. The middleware reacts to that as to a
    // new moderator, and still the suggestion must not come back.
    client.dispatch(participantUpdated({ id: getLocalParticipant(client.getState())!.id, role: 'moderator' }));
    await client.settle();
    expect(suggestion()).toBeUndefined();
});

// Without a pattern, four groups of four are expected: a missing group, a dash at the end,
// underscores or a ninth digit in the last two groups don't pass. "live/7" passes only by the
// deployment's pattern, and a pattern that can't be read gives way to the usual form.
test.each<[key: string, expected: boolean, pattern?: string]>([
    ['', true],
    [' abcd-1234-efgh-5678 ', true],
    ['abcd-1234-efgh', false],
    ['abcd-1234-efgh-', false],
    ['abcd_1234_efgh_5678', false],
    ['abcd-1234-efgh-56789', false],
    ['live/7', true, '^live/'],
    ['abcd-1234-efgh-5678', true, 'not a pattern: (']
])('"%s" as a key for a live stream', (key, expected, pattern) => {
    expect(looksLikeStreamKey(key, pattern)).toBe(expected);
});
