import { expect, test, vi } from 'vitest';

import { SERVER, startClient } from './testing/startClient';

test('the client starts by the letter and opens what the host wants', async () => {
    const client = await startClient({
        config: { prejoinConfig: { enabled: false } },
        props: { url: `${SERVER}Weekly`, userInfo: { displayName: 'Anna' }, flags: { 'chat.enabled': false } }
    });

    await vi.waitFor(() => expect(client.store.getState()['features/base/conference'].conference).toBeDefined());
});
