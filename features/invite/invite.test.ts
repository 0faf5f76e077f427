/*
 * Runs searches and invitations against a simulated deployment whose services are played by a
 * stubbed fetch. The first test checks what a typed text finds, the second who is left over after
 * inviting each kind, and the third what happens to invitations sent while no meeting is joined.
 * The first two open the meeting with a token, because the directory is searched only with one.
 */
import { expect, test, vi } from 'vitest';

import { playDeployment } from '../base/conference/testing/playDeployment';
import { appNavigate } from '../meeting-entry/actions';
import { invite } from './actions';
import { getInviteResultsForQuery } from './search';
import type { InviteResult } from './types';

/**
 * The space before each closing brace makes each JSON text 15 characters long. That divides by
 * three, so btoa adds no "=" padding, which a JWT doesn't have.
 */
const TOKEN = `${btoa('{"alg":"none" }')}.${btoa('{"context":{} }')}.`;

const config = {
    dialOutAuthUrl: 'https://x.test/allowed',
    dialOutRegionUrl: 'https://x.test/regions',
    inviteServiceUrl: 'https://x.test/invite',
    peopleSearchQueryTypes: ['user', 'room'],
    peopleSearchUrl: 'https://x.test/people',
    sipInviteUrl: 'https://x.test/sip'
};

/** Answers each service by the last part of its address, and writes down what it was asked. */
function answer(answers: Record<string, (asked: Record<string, string>) => unknown>) {
    // The same array is returned to the test and filled later, so it can be read after any number
    // of requests.
    const asked: Record<string, any>[] = [];

    vi.stubGlobal('fetch', async (address: string, { body }: RequestInit = {}) => {
        const url = new URL(address);
        const service = url.pathname.slice(1);
        // Query parameters and JSON body are merged into one object. Where both have a name, the
        // body wins.
        const request = { ...Object.fromEntries(url.searchParams), ...JSON.parse(String(body ?? '{}')) };

        asked.push({ service, ...request });
        const reply = answers[service]?.(request);

        // A number is sent as an HTTP status with an empty body, anything else as JSON. A service
        // without an answer gives undefined, which Response.json refuses with an error, so that
        // request fails.
        return typeof reply === 'number' ? new Response('', { status: reply }) : Response.json(reply);
    });

    return asked;
}

test('what is typed finds people, a phone number and an address', async () => {
    const client = await playDeployment({ config });

    await client.open(`talk?jwt=${TOKEN}`);
    const asked = answer({
        allowed: ({ phone }) => ({ allow: phone !== '1999', country: 'US', phone: `+${phone}` }),
        people: ({ query }) => (query === 'nobody' ? null : [{ id: '1', name: 'Anna', type: 'user' }]),
        regions: () => ({ allowed: false })
    });
    const find = async (text: string) =>
        (await getInviteResultsForQuery(client.getState(), text)).map(each => each.name ?? each.number ?? each.address);

    expect(await find(' Anna L ')).toEqual(['Anna']);
    expect(asked[0]).toMatchObject({ jwt: TOKEN, query: 'Anna L', queryTypes: '["user","room"]' });
    // The directory's null counts as no results. The word itself is still offered, as a SIP
    // address.
    expect(await find('nobody')).toEqual(['nobody']);
    // Without a plus or a leading 1 the number gets a 1 in front: "555 0100" is asked for as
    // 15550100. Its space keeps it from also passing as a SIP address.
    expect(await find('555 0100')).toEqual(['Anna', '+15550100']);
    expect(await find('+86 10 55')).toEqual(['Anna', '+861055']);
    expect(await find('\u202a＋86 （10） ５５\u202c')).toEqual(['Anna', '+861055']);
    const [, blocked] = await getInviteResultsForQuery(client.getState(), '999');

    // 999 is asked for as 1999, which the first service refuses. The region service refuses too,
    // so the number is listed but not allowed.
    expect(blocked).toMatchObject({ allowed: false, showCountryCodeReminder: true });
    // An empty text asks nobody.
    expect(await find(' ')).toEqual([]);
});

test('each kind is invited in its own way, and whom nobody reached comes back', async () => {
    const client = await playDeployment({ config });
    const people: InviteResult[] = [
        { id: '1', name: 'Anna', type: 'user' },
        { id: 'r', name: 'Blue room', type: 'room' }
    ];
    const phone: InviteResult = { number: '+1 555 0100', type: 'phone' };
    // The incomplete entries, one without a number and one without a name, must come back whatever
    // the services answer.
    const noPhone: InviteResult = { number: '', type: 'phone' };
    const sip: InviteResult = { address: 'desk@sip.test', type: 'sip' };
    const hall: InviteResult = { id: 'hall@sip.test', name: 'Hall', type: 'videosipgw' };
    const noHall: InviteResult = { id: 'hall@sip.test', type: 'videosipgw' };

    await client.open(`talk?jwt=${TOKEN}`);
    const answers = { invite: () => 401 as unknown, sip: () => 500 };
    const asked = answer(answers);
    const send = async () => {
        const left = client.dispatch(invite([...people, phone, noPhone, sip, hall, noHall]));

        await client.settle();

        return left;
    };

    // The directory's people and rooms share one request, so its 401 brings back both of them. The
    // phone and the hall are missing from the list, so they were invited.
    expect(await send()).toEqual([...people, noPhone, sip, noHall]);
    // Just two requests are expected: the phone and the hall are reached without any of these HTTP
    // services.
    expect(asked).toMatchObject([
        { invited: people, service: 'invite', token: TOKEN, url: 'https://meet.test/talk' },
        {
            callParams: { callUrlInfo: { baseUrl: 'https://meet.test/', callName: 'talk' } },
            service: 'sip',
            sipClientParams: { sipAddress: ['desk@sip.test'] }
        }
    ]);
    // Now the people get through, while the SIP service still answers 500.
    answers.invite = () => ({});
    // The hall is in the meeting now.
    expect(await send()).toEqual([noPhone, sip, hall, noHall]);
});

test('an invitation waits for its meeting, and comes back from one that fails', async () => {
    const client = await playDeployment({ config });
    const phone: InviteResult = { number: '+1 555 0100', type: 'phone' };
    const early = client.dispatch(invite([phone]));

    await client.open('talk');
    // What was invited before the meeting was opened isn't carried over into it, but comes back to
    // the caller.
    expect(await early).toEqual([phone]);

    client.dispatch(appNavigate('https://meet.test/other'));
    // Goes forward in small steps and stops as soon as the new room is set. A request made before
    // that would not wait for the new meeting, and one made after joining would not have to wait
    // at all.
    while (client.getState()['features/base/conference'].room !== 'other') {
        await client.settle(1);
    }
    const waiting = client.dispatch(invite([phone]));

    expect(client.getState()['features/invite'].pendingInviteRequests).toHaveLength(1);
    await client.settle();
    // Once the meeting is joined the waiting request is sent, and an empty list means that nobody
    // was left over.
    expect(await waiting).toEqual([]);
});
