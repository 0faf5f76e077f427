/*
 * Plays meetings against a pretend deployment and checks who receives a message, what counts as
 * unread and what outlives a lost line. A shared helper seats the user with two guests who write
 * what reaches them into one list, and reading that list empties it, so each expectation sees only
 * what is new. The tests act through dispatch, through the guests or through the transport, then
 * let the client settle before they look at the store. The table at the end checks the emoji
 * replacement alone, without a meeting.
 */
import { DeviceEventEmitter } from 'react-native';
import { expect, test } from 'vitest';

import { stage } from '../../local/phone/react-native-web/stage';
import { commandEvent, playHost } from '../app/testing/playHost';
import { playDeployment } from '../base/conference/testing/playDeployment';
import { getParticipantById } from '../base/participants/functions';
import { moveToRoom } from '../breakout-rooms/actions';
import { getBreakoutRooms } from '../breakout-rooms/functions';
import { openChat, sendMessage, setPrivateMessageRecipient } from './actions';
import { replaceNonUnicodeEmojis } from './emojis';
import { getChat, getRecipient, getUnreadCount } from './functions';
import { handleLobbyChatInitialized } from './lobby';

Object.assign(stage.modules, playHost([]));

/** The user in a meeting with Ben and Chen, who write down what reaches them. */
async function meet(config?: object) {
    // Each test gets its own client and list, so nothing carries over from one to the next.
    const client = await playDeployment({ config });
    const heard: string[] = [];

    await client.open('talk');
    const [ben, chen] = [await client.enter('talk', 'Ben'), await client.enter('talk', 'Chen')];

    for (const [name, who] of [
        ['Ben', ben],
        ['Chen', chen]
    ] as const) {
        // A message that comes with a time is passed over, because the || stops before the push.
        who.on('conference.MESSAGE_RECEIVED', (_, text, time) => time || heard.push(`${name}: ${text}`));
        who.on('conference.PRIVATE_MESSAGE_RECEIVED', (_, text) => heard.push(`${name} alone: ${text}`));
    }
    // Fetched anew at each call; a state kept from the start would not show later changes.
    const state = () => client.getState();

    return {
        ...client,
        ben,
        chen,
        /** What was heard since the last call. */
        async heard() {
            // Lets messages that are still on their way arrive first, so an empty result means
            // that nobody was reached.
            await client.settle();

            // Returns all entries and empties the array in place, which the listeners go on
            // filling. Two calls in a row give ['Ben: Hi'] and then [].
            return heard.splice(0);
        },
        find: (who: typeof ben) => getParticipantById(state(), who.myUserId())!,
        // Newest first, as in the store.
        messages: () => getChat(state()).messages.map(({ displayName, message }) => `${displayName}: ${message}`),
        notices: () => state()['features/notifications'].notifications.map(({ props }) => props.description),
        dialog: () => state()['features/base/dialog']
    };
}

test('a private message reaches its reader or nobody', async () => {
    const { ben, dispatch, find, getState, heard, messages, open, settle } = await meet();
    const recipient = () => getRecipient(getState())?.name;

    dispatch(openChat(find(ben)));
    expect(dispatch(sendMessage('Psst'))).toBe(true);
    expect(await heard()).toEqual(['Ben alone: Psst']);

    // Other tabs and other messages change nothing about whom the bar names.
    dispatch({ type: 'CLOSE_CHAT' });
    dispatch({ type: 'OPEN_CHAT' });
    expect(recipient()).toBe('Ben');
    ben.leave();
    await settle();
    // Ben is still the chosen recipient but can't be reached. The text must not fall back to the
    // room, so Chen hears nothing either.
    expect(dispatch(sendMessage('Still there?'))).toBe(false);
    expect(await heard()).toEqual([]);

    dispatch(setPrivateMessageRecipient());
    dispatch(sendMessage('Hello all'));
    expect(await heard()).toEqual(['Chen: Hello all']);
    // The refused 'Still there?' has left no trace in the list.
    expect(messages()).toEqual(['me: Hello all', 'me: Psst']);

    // Another meeting has to drop both the recipient chosen in this one and its messages.
    dispatch(setPrivateMessageRecipient({ id: 'somebody', name: 'Somebody' }));
    await open('next');
    expect([recipient(), messages()]).toEqual([undefined, []]);
});

test('what is written to somebody who waits is for nobody else, however soon it comes', async () => {
    const client = await playDeployment({ rooms: { talk: { lobby: true } } });
    const heard: string[] = [];

    await client.open('talk');
    const ben = await client.enter('talk', 'Ben');

    await Promise.all([ben.joinLobby('Ben'), client.settle()]);
    // Messages without a text are noted by their type, which is why the expected list mixes types
    // and words.
    ben.addLobbyMessageListener(({ message, type }) => heard.push(message ?? type));
    client.dispatch(handleLobbyChatInitialized(ben.myLobbyUserId()!));
    // Sent without settling after the chat was begun, so the recipient must be known at once and
    // the text must still arrive after the opening messages.
    client.dispatch(sendMessage('Who are you?'));
    await client.settle();
    expect(heard).toEqual(['LOBBY_CHAT_INITIALIZED', 'LOBBY_CHAT_INITIALIZED', 'Who are you?']);

    // An answer to it may be meant for them alone, too.
    client.dispatch(setPrivateMessageRecipient());
    ben.sendLobbyMessage({ type: 'LOBBY_CHAT_MESSAGE', message: 'The auditor' });
    await client.settle();
    // The recipient was cleared, so this would go to the whole meeting. As Ben wrote from the
    // lobby last, the user is asked instead and the call gives false.
    expect(client.dispatch(sendMessage('Whom do you audit?'))).toBe(false);
    expect(client.getState()['features/base/dialog'].componentProps).toMatchObject({
        sender: { lobby: true, name: 'Ben' }
    });

    // A moving picture is drawn there too.
    ben.sendLobbyMessage({ type: 'LOBBY_CHAT_MESSAGE', message: 'gif[https://media.giphy.com/media/a/giphy.gif]' });
    await client.settle();
    expect(getChat(client.getState()).messages[0].isReaction).toBe(true);
});

test('who has just been written to privately is asked who gets the answer', async () => {
    const { ben, chen, dialog, dispatch, find, getState, heard, settle } = await meet();
    const drafts = () => getChat(getState()).drafts;

    ben.sendPrivateTextMessage(find(chen) && getState()['features/base/participants'].local!.id, 'A secret');
    await settle();
    // A public message that comes after the secret must not call off the question.
    chen.sendTextMessage('To all');
    await heard();
    dispatch({ type: 'SET_CHAT_DRAFT', reader: '', text: 'Really?' });
    // The empty field name stands for the draft to everybody. As nothing is sent, that draft has
    // to stay.
    expect(dispatch(sendMessage('Really?', { field: '' }))).toBe(false);
    expect([await heard(), drafts(), dialog().component]).toEqual([[], { '': 'Really?' }, 'ChatPrivacyDialog']);
    expect(dialog().componentProps).toMatchObject({ message: 'Really?', sender: { name: 'Ben' } });

    // Sends the same text again with the question waived; now both guests hear it and the draft is
    // emptied.
    dispatch(sendMessage('Really?', { field: '', ignorePrivacy: true }));
    expect([await heard(), drafts()]).toEqual([['Ben: Really?', 'Chen: Really?'], { '': '' }]);
    await settle(20_000);
    chen.sendTextMessage('So?');
    await heard();
    // The user has since written to everybody and time has passed, so Ben's secret no longer
    // raises the question.
    expect(dispatch(sendMessage('Nothing'))).toBe(true);
});

test('what comes while the chat is closed is unread, and told once', async () => {
    const { ben, dispatch, getState, heard, messages, notices, open, settle } = await meet();

    ben.sendTextMessage('One');
    ben.sendTextMessage('\u202ETwo');
    await settle();
    // The direction mark U+202E is still part of the notice's description. Other notices may be
    // there too, hence arrayContaining.
    expect([getUnreadCount(getState()), notices()]).toEqual([2, expect.arrayContaining(['One', '\u202ETwo'])]);
    dispatch(sendMessage('Own'));
    await heard();
    // Writing counts as having read: the two unread messages drop to none although the chat was
    // never opened.
    expect(getUnreadCount(getState())).toBe(0);

    dispatch({ type: 'OPEN_CHAT' });
    ben.sendTextMessage('Three');
    await settle(6000);
    dispatch({ type: 'CLOSE_CHAT' });
    // 'Three' came while the chat was open, so it is not unread after closing, and six seconds
    // later no notice is left.
    expect([getUnreadCount(getState()), notices()]).toEqual([0, []]);

    // Who comes later reads it all, and hears no bell.
    await open('next');
    expect(messages()).toEqual([]);
    await open('talk');
    // One, Two, Own and Three come back from the room's history, without notices.
    expect(messages()).toHaveLength(4);
    expect(notices()).toEqual([]);
});

test('what the user wrote before the line was lost is still theirs', async () => {
    const { dispatch, getState, messages, settle, transport } = await meet();
    /** The phone takes a while to see that the line is dead. */
    const loseLine = async (milliseconds: number) => {
        transport.setDown(true);
        // The line is dead but the client has not noticed, so the message is accepted.
        expect(dispatch(sendMessage('Underway', { field: '' }))).toBe(true);
        await settle();
        // Runs once for each of the five letters. By now the interruption is known, so every
        // attempt is refused, yet together they leave one error.
        for (const _ of 'twice') {
            expect(dispatch(sendMessage('Too late', { field: '' }))).toBe(false);
        }
        await settle(milliseconds);
        transport.setDown(false);
        await settle(60_000);
    };

    dispatch(sendMessage('Mine'));
    await settle();
    await loseLine(5000);
    // Newest first: 'Underway', which got through after five seconds, then the error, then 'Mine'.
    expect(getChat(getState()).messages.map(({ messageType }) => messageType)).toEqual(['local', 'error', 'local']);
    expect(getChat(getState()).drafts).toEqual({ '': '' });

    await loseLine(30_000);
    expect(messages()).toHaveLength(2);
    expect(getChat(getState()).messages[1]).toMatchObject({ message: 'Mine', messageType: 'local' });
    // After thirty seconds the message was lost, so its text is back in the field it was written
    // in.
    expect(getChat(getState()).drafts).toEqual({ '': 'Underway' });
    // The user's own messages must not turn unread when the meeting is joined again.
    expect(getUnreadCount(getState())).toBe(0);
});

test('what the host says waits for the line, and what the user did not write never stands in their field', async () => {
    const { dispatch, getState, heard, settle, transport } = await meet();
    // Takes the host's way in, a device event, and not a direct call of sendMessage.
    const say = (message: string) => DeviceEventEmitter.emit(commandEvent('SEND_CHAT_MESSAGE'), { message });
    const loseLine = async (milliseconds: number) => {
        transport.setDown(true);
        // Sent without a field, as nobody typed it. Should it be lost, it must not turn up as a
        // draft.
        dispatch(sendMessage('gif[https://media.giphy.com/media/a/giphy.gif]', { ignorePrivacy: true }));
        await settle(500);
        say('Paid');
        await settle(milliseconds);
        transport.setDown(false);
        await settle(60_000);

        return getChat(getState()).drafts[''];
    };

    await loseLine(1500);
    // Said half a second into the outage, it is delivered once the line is back. The picture may
    // be heard as well, hence toContain.
    expect(await heard()).toContain('Ben: Paid');
    // After the long outage neither the picture nor the host's text has landed in the user's
    // field.
    expect(await loseLine(30_000)).toBe('');
});

test('what is said on the way to another room is said', async () => {
    const { dispatch, getState, heard, room, settle } = await meet();

    room('talk')!.breakout.create('Corner');
    await settle();
    dispatch(sendMessage('Bye', { field: '' }));
    // Follows the message with no settling between, so the move must not overtake or swallow it.
    dispatch(moveToRoom(Object.values(getBreakoutRooms(getState())).find(({ isMainRoom }) => !isMainRoom)?.id));
    await settle(5000);
    expect([await heard(), getChat(getState()).drafts['']]).toEqual([['Ben: Bye', 'Chen: Bye'], '']);
});

test('who goes to a breakout room keeps what they said, under their name there', async () => {
    const { ben, dispatch, getState, messages, settle } = await meet();
    const jid = 'side@rooms.test';
    // The breakout address ends in the id that Ben had in the main room, and that links the two.
    const address = `${jid}/${ben.myUserId()}`;
    const participants = { [address]: { displayName: 'Benjamin', jid: address, role: 'participant' as const } };

    ben.sendTextMessage('Off I go');
    await settle();
    dispatch({ type: 'OPEN_CHAT' });
    ben.leave();
    await settle();
    dispatch({ type: 'UPDATE_BREAKOUT_ROOMS', roomCounter: 1, rooms: { side: { id: 'side', jid, participants } } });
    // The old message now bears the name from the breakout room. It stays a single message, and
    // read.
    expect([messages(), getUnreadCount(getState())]).toEqual([['Benjamin: Off I go'], 0]);
});

test('only pictures of the service are fetched', async () => {
    const { ben, getState, settle } = await meet({
        giphy: { displayMode: 'tile', enabled: true, proxyUrl: 'https://gifs.test/', sdkKey: 'key' }
    });
    const say = async (text: string) => {
        ben.sendTextMessage(text);
        await settle();

        return [getState()['features/gifs'].get(ben.myUserId()), getChat(getState()).messages.length];
    };
    const [good, own] = ['https://media.giphy.com/media/a/giphy.gif', 'https://gifs.test/gifs/id/b'];

    expect(await say(`gif[http://giphy.com/a]`)).toEqual([undefined, 1]);
    // The host only ends in the same letters, so it is refused and shown as text; the list grows
    // to two.
    expect(await say(`gif[https://eviltwin-giphy.com/a]`)).toEqual([undefined, 2]);
    // Accepted despite the capitals and spaces. In tile mode it goes to the sender's tile, so the
    // list stays at two.
    expect(await say(`  GIF[${good}] `)).toEqual([good, 2]);
    await settle(3000);
    expect(await say(`gif[${own}]`)).toEqual([own, 2]);
    await settle(4000);
    // Seven seconds after the first picture and four after the second. The first one's end must
    // not take away the second, which goes within the next 1.5 seconds.
    expect(getState()['features/gifs'].size).toBe(1);
    await settle(1500);
    expect(getState()['features/gifs'].size).toBe(0);
});

test.each([
    ['I :heart: it', 'I ❤️ it'],
    [':thumbs_up::clap:', '👍👏'],
    ['a:heart:b', 'a:heart:b'],
    ['Hi:) http://a.test/:D', 'Hi😃 http://a.test/😄'],
    ['C:\\Port:Default :/', 'C:\\Port:Default 😕'],
    [':nothing: 10:30:00', ':nothing: 10:30:00']
])('%s reads %s', (text, shown) => {
    expect(replaceNonUnicodeEmojis(text)).toBe(shown);
});
