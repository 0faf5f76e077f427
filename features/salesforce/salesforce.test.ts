/*
 * Runs the thunks against a played meeting with a replaced fetch, and checks what is sent to the
 * service and what the user is told. The notices are read from the state, as the user would see
 * them.
 */
import { expect, test, vi } from 'vitest';

import { playDeployment } from '../base/conference/testing/playDeployment';
import { findRecords, linkMeeting } from './actions';

/**
 * The slash in the id must arrive as %2F, or the path would have one part too many.
 */
const RECORD = { id: 'rec/1', name: 'Northwind', type: 'LEAD' };

async function join(status: number, answer: string) {
    const client = await playDeployment({ config: { salesforceUrl: 'https://customers.test' } });
    const sent: [address: string, request: RequestInit][] = [];

    await client.open('talk');
    // Replaced after the meeting is open, so that sent begins with the request of the thunk under
    // test.
    vi.stubGlobal('fetch', async (address: string, request: RequestInit) => {
        sent.push([address, request]);

        return new Response(answer, { status });
    });

    return { ...client, sent };
}

// The rows cover a success, a refusal with a translated reason, one whose key has no translation,
// and a good status with an unreadable answer.
test.each([
    [200, '{}', { titleKey: 'notify.linkToSalesforceSuccess' }],
    [
        400,
        '{"messageKey":"record.already.linked"}',
        { descriptionKey: 'record.already.linked', titleKey: 'notify.linkToSalesforceError' }
    ],
    [400, '{"messageKey":"unknown"}', { titleKey: 'notify.linkToSalesforceError' }],
    [200, 'no JSON', { titleKey: 'notify.linkToSalesforceError' }]
])('a link that is answered with %d and %s', async (status, answer, expected) => {
    const { dispatch, getState, sent } = await join(status, answer);

    await dispatch(linkMeeting(RECORD, 'A note'));
    const [[address, { body, method }]] = sent;

    expect([method, address]).toEqual(['PUT', expect.stringMatching(/\/sessions\/[^/]+\/records\/rec%2F1$/)]);
    expect(JSON.parse(String(body))).toEqual({ id: 'rec/1', type: 'LEAD', notes: 'A note' });
    expect(
        getState()['features/notifications'].notifications.find(({ uid }) => uid === 'SALESFORCE_LINK_NOTIFICATION')
            ?.props
    ).toEqual(expect.objectContaining(expected));
});

test('whatever is searched for arrives as one text', async () => {
    const { dispatch, sent } = await join(200, 'null');

    // Put into the address as it is, the text would end at the & and arrive as 'R'. The answer
    // null must turn into an empty list.
    expect(await dispatch(findRecords('R&D #1'))).toEqual([]);
    expect(new URL(sent[0][0]).searchParams.get('text')).toBe('R&D #1');
});
