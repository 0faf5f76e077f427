/*
 * Runs the app's real screens to check that a poll that arrives takes precedence over the form,
 * without costing the user a draft begun earlier.
 */
import { expect, test, vi } from 'vitest';

import { SERVER, startClient } from '../app/testing/startClient';
import { setIsPollsTabFocused, showChat } from '../chat/actions';
import { setPollDraft } from './actions';
import { getUnreadPollCount } from './functions';

test('a new poll is seen before the one that the user had begun, which is still there', async () => {
    const client = await startClient({ props: { url: `${SERVER}Vote` } });
    const ben = await client.enter('vote', 'Ben');
    const options = ['A', 'B'].map((text, key) => ({ key, text }));

    await client.appears('filmstrip');
    // The draft comes before the poll, and the wait below makes sure that the poll is in the store
    // before the chat opens on the polls tab.
    client.store.dispatch(setPollDraft({ options, question: 'Where?' }));
    ben.sendMessage({ answers: ['Yes', 'No'], pollId: 'tea', question: 'Tea?', type: 'new-poll' });
    await vi.waitFor(() => expect(getUnreadPollCount(client.store.getState())).toBe(1));

    client.store.dispatch(setIsPollsTabFocused(true));
    client.store.dispatch(showChat());
    await client.appears('poll');
    // The button leads from the list to the form, where the draft's question must still stand.
    await client.press('polls.create.create');
    expect(((await client.appears('polls.question')) as HTMLTextAreaElement).value).toBe('Where?');
});
