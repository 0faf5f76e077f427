/*
 * Leaves meetings twice in a row and counts how often the host is told that it may close.
 */
import { expect, test, vi } from 'vitest';

import { appWillMount } from '../../base/app/actions';
import { playDeployment } from '../../base/conference/testing/playDeployment';
import { appNavigate } from '../../meeting-entry/actions';

test('a second request to close does not end the next meeting', async () => {
    const onReadyToClose = vi.fn();
    const client = await playDeployment();
    const leaveTwice = async () => {
        client.dispatch(appNavigate());
        await client.settle();
        client.dispatch(appNavigate());
        await client.settle();
    };

    client.dispatch(appWillMount({ props: { rnSdkHandlers: { onReadyToClose } } }));
    await client.open('first');
    await leaveTwice();
    expect(onReadyToClose).toHaveBeenCalledTimes(1);
    // The second request waits out the debounce of 2500 ms and brings the count to 2.
    await client.settle(2500);
    expect(onReadyToClose).toHaveBeenCalledTimes(2);

    await client.open('second');
    await leaveTwice();
    // Opening a meeting drops the call still waiting from the second one, so the count stays at 3
    // instead of reaching 4.
    await client.open('third');
    await client.settle(5000);
    expect(onReadyToClose).toHaveBeenCalledTimes(3);
});
