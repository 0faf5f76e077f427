/*
 * Checks the order of remote participants with a table whose columns are lists of ids parted by
 * spaces.
 */
import { expect, test } from 'vitest';

import { orderRemoteParticipants } from './remoteOrder';

const split = (names: string) => names.split(' ').filter(Boolean);

// In the third row chen-v1 brings its owner chen along, then come video and dora, and anna and ben
// are left by name. In the fifth, ben is gone and only the screen remains.
test.each([
    // by name, screens, fake, speakers, order
    ['anna ben chen', '', '', '', 'anna ben chen'],
    ['anna ben chen', '', '', 'chen', 'chen anna ben'],
    ['anna ben chen dora', 'chen-v1', 'video', 'dora', 'chen chen-v1 video dora anna ben'],
    ['anna ben', 'ben-v1 anna-v1', '', 'anna ben', 'ben ben-v1 anna anna-v1'],
    ['anna ben-v1 video', 'ben-v1', 'video', '', 'ben-v1 video anna'],
    ['anna', '', '', 'gone', 'anna']
])('%s; shared %s; fake %s; spoke %s', (byName, screenShares, fakeParticipants, speakers, order) => {
    expect(
        orderRemoteParticipants({
            byName: split(byName),
            fakeParticipants: split(fakeParticipants),
            ownerOf: id => id.split('-')[0],
            screenShares: split(screenShares),
            speakers: split(speakers)
        })
    ).toEqual(split(order));
});
