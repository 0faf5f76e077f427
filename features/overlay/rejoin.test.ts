import { expect, test } from 'vitest';

import { getConferenceState } from '../base/conference/functions';
import { playDeployment } from '../base/conference/testing/playDeployment';
import { setNetworkInfo } from '../base/net-info/actions';

test.each([
    ['by itself', 35_000, undefined],
    ['as soon as the network is there', 100, true]
])('a meeting whose line was lost comes back %s', async (_, time, isOnline) => {
    const client = await playDeployment();

    await client.open('daily');
    client.dispatch(setNetworkInfo({ isOnline: false }));
    client.transport.setDown(true);
    await client.settle(30_000);
    expect(client.getState()['features/base/dialog'].component).toBe('PageReloadDialog');

    client.transport.setDown(false);
    if (isOnline) {
        client.dispatch(setNetworkInfo({ isOnline }));
    }
    await client.settle(time);
    expect(getConferenceState(client.getState()).conference).toBeDefined();
    expect(client.getState()['features/base/dialog'].component).toBeUndefined();
});
