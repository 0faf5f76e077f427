import { expect, test, vi } from 'vitest';

import { stage } from '../../local/phone/react-native-web/stage';
import { SERVER, startClient } from '../app/testing/startClient';
import { getLocalParticipant } from '../base/participants/functions';
import { sendMessage } from './actions';

test('a text that may be an answer to one person goes to nobody by the back key', async () => {
    const client = await startClient({ props: { url: `${SERVER}Talk` } });
    const heard: string[] = [];
    const [ben, chen] = [await client.enter('talk', 'Ben'), await client.enter('talk', 'Chen')];

    chen.on('conference.MESSAGE_RECEIVED', (_, text) => heard.push(text));
    ben.sendPrivateTextMessage(getLocalParticipant(client.store.getState())!.id, 'Psst');
    await client.settled();

    client.store.dispatch(sendMessage('A secret'));
    await client.appears('dialog.confirm');
    stage.pressBack();
    await vi.waitFor(() => expect(client.find('dialog.confirm')).toBeNull());
    client.store.dispatch(sendMessage('News'));
    await client.press('dialog.cancel');
    await client.settled();
    expect(heard).toEqual(['News']);
});
