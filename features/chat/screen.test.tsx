/*
 * Runs the chat in a started client, with other people played in the same room, and checks what
 * the user finds in the field and what the others receive. The tests act through store dispatches,
 * presses and input events. After each step whose effect comes later they wait for an element, a
 * value or a settled client, because an earlier look would see the old state.
 */
import { playParticipant } from 'lib-virel-meet/room';
import { expect, test, vi } from 'vitest';

import { stage } from '../../local/phone/react-native-web/stage';
import { SERVER, startClient } from '../app/testing/startClient';
import { i18nInstance } from '../base/i18n/i18next';
import { getLocalParticipant, getParticipantById } from '../base/participants/functions';
import { createBreakoutRoom, moveToRoom } from '../breakout-rooms/actions';
import { getBreakoutRooms } from '../breakout-rooms/functions';
import { openChat, sendMessage } from './actions';

/** As a person does, letter by letter. */
function type(field: HTMLElement, letter: string) {
    const { value } = field as HTMLInputElement;

    // React puts a setter of its own on the element to remember the last value. Assigning
    // field.value would go through it, and the input event would then look like no change. The
    // setter of the prototype goes round that.
    Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')?.set?.call(field, value + letter);
    field.dispatchEvent(new Event('input', { bubbles: true }));
}

test('no letter is lost while many people come', async () => {
    const client = await startClient({ props: { url: `${SERVER}Talk` } });

    await client.enter('talk', 'Ben');
    await client.appears('filmstrip');
    client.store.dispatch(openChat());
    const field = (await client.appears('chat.field')) as HTMLInputElement;

    // Twelve letters with five people before each make sixty joins, and after each join the timers
    // get a turn. A letter is added to what the field holds at that moment, so a render that put
    // back an older text would show as a missing letter.
    for (const letter of 'Good morning') {
        for (let person = 0; person < 5; person++) {
            playParticipant(client.service.getRooms()[0], { name: 'Guest' });
            await new Promise(resolve => setTimeout(resolve, 0));
        }
        type(field, letter);
    }
    expect(field.value).toBe('Good morning');
});

test('a text that may be an answer to one person goes to nobody by the back key', async () => {
    const client = await startClient({ props: { url: `${SERVER}Talk` } });
    const heard: string[] = [];
    const [ben, chen] = [await client.enter('talk', 'Ben'), await client.enter('talk', 'Chen')];

    // Chen gets only what goes to the whole room, so this list tells whether a text became public.
    chen.on('conference.MESSAGE_RECEIVED', (_, text) => heard.push(text));
    ben.sendPrivateTextMessage(getLocalParticipant(client.store.getState())!.id, 'Psst');
    // Ben's private message has to be in before the user writes: it is the reason why the next
    // text may be an answer to one person.
    await client.settled();

    client.store.dispatch(sendMessage('A secret'));
    await client.appears('dialog.confirm');
    stage.pressBack();
    await client.vanishes('dialog.confirm');
    client.store.dispatch(sendMessage('News'));
    // This button, unlike the back key, sends the text to everybody. 'News' in the list proves
    // that Chen was listening, so the absence of 'A secret' means something.
    await client.press('dialog.cancel');
    await client.settled();
    expect(heard).toEqual(['News']);
});

test('what was begun waits for its reader, and never stands there for anybody else', async () => {
    const client = await startClient({ props: { url: `${SERVER}Talk` } });
    const ben = await client.enter('talk', 'Ben');
    const state = () => client.store.getState();
    // Looked up anew each time, since the field goes away with the screen and another one comes.
    const field = () => client.find('chat.field') as HTMLInputElement;

    await client.appears('filmstrip');
    client.store.dispatch(openChat(getParticipantById(state(), ben.myUserId())));
    await client.appears('chat.recipient');
    type(field(), 'A secret');
    await vi.waitFor(() => expect(field().value).toBe('A secret'));

    await client.press('screen.close');
    await client.vanishes('chat.field');
    client.store.dispatch(openChat());
    await client.appears('chat.field');
    expect(field().value).toBe('');
    client.store.dispatch(openChat(getParticipantById(state(), ben.myUserId())));
    await vi.waitFor(() => expect(field().value).toBe('A secret'));
    // Taking away the recipient must change the reader in the open chat, just as reopening it for
    // everybody did above.
    await client.press('chat.recipient.close');
    await vi.waitFor(() => expect(field().value).toBe(''));
    client.store.dispatch(openChat(getParticipantById(state(), ben.myUserId())));
    await vi.waitFor(() => expect(field().value).toBe('A secret'));

    client.store.dispatch(createBreakoutRoom());
    // Two rooms are the main one and the new one; before that there is nowhere to move to.
    await vi.waitFor(() => expect(Object.keys(getBreakoutRooms(state()))).toHaveLength(2));
    client.store.dispatch(moveToRoom(Object.values(getBreakoutRooms(state())).find(room => !room.isMainRoom)?.jid));
    await client.vanishes('chat.field');
    client.store.dispatch(openChat());
    await client.appears('chat.field');
    // The chat still named Ben when the user left. In the new room it opens for everybody, and
    // Ben's draft must not show.
    expect(field().value).toBe('');
});

test('the host changes the language of messages in sight', async () => {
    const client = await startClient({ props: { url: `${SERVER}Talk` } });
    const ben = await client.enter('talk', 'Ben');
    const shows = (text: string) => vi.waitFor(() => expect(client.container.textContent).toContain(text));

    client.store.dispatch(openChat());
    ben.sendPrivateTextMessage(getLocalParticipant(client.store.getState())!.id, 'Psst');
    await shows('Private message to you');
    await i18nInstance.changeLanguage('de');
    await shows('Private Nachricht an Sie');
    // The instance is shared beyond this client, so the language is put back for whatever runs
    // next.
    await i18nInstance.changeLanguage('en');
});
