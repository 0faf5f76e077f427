/*
 * Checks the dial-in part of invitations against a simulated deployment whose fetch is stubbed.
 * The first test follows one invitation through getShareInfoText: with numbers, without them, as
 * HTML, and with the network down. The second feeds the pure helpers edge cases of number lists
 * and of encoded addresses.
 */
import { expect, test, vi } from 'vitest';
import { playDeployment } from '../base/conference/testing/playDeployment';
import { decodeRoomURI, getDefaultPhoneNumber, getDialInfoPageURLForURIString } from './dialIn';
import { getShareInfoText } from './texts';

const ROOM = 'https://meet.test/%E5%91%A8%E4%BC%9A';
const config = {
    dialInConfCodeUrl: 'https://dial.test/code',
    dialInNumbersUrl: 'https://dial.test/numbers?version=2',
    hosts: { domain: 'meet.test', muc: 'rooms.meet.test' }
};

test('who is invited may dial in, where the deployment has a number', async () => {
    const client = await playDeployment({ config });
    const pin = { conference: 'x', id: 123456 };
    const numbers = [{ formattedNumber: '+1 555' }, { default: true, formattedNumber: '+49 30 555' }];
    const asked: string[] = [];

    await client.open('%E5%91%A8%E4%BC%9A?jwt=secret');
    vi.stubGlobal('fetch', async (url: string) => {
        asked.push(url);

        // Both services are answered by this one stub, told apart by "/code" in the address.
        return Response.json(url.includes('/code') ? pin : numbers);
    });
    const share = (skipDialIn?: boolean) => getShareInfoText(client.getState(), ROOM, false, skipDialIn);
    const text = await share();

    expect(text).toContain('https://meet.test/周会\n\n=====');
    // The second number wins over the first because it is marked as default.
    expect(text).toContain('Dial-in: +49 30 555 PIN: 123456#\n\nClick');
    expect(text).toContain('https://meet.test/static/dialInInfo.html?room=%E5%91%A8%E4%BC%9A');
    // The numbers are asked for first, then the PIN. The numbers service keeps the version from
    // its configured address, and the url parameter has lost the jwt with which the meeting was
    // opened.
    expect(asked.map(url => Object.fromEntries(new URL(url).searchParams))).toEqual([
        { conference: '周会@rooms.meet.test', version: '2' },
        { conference: '周会@rooms.meet.test', url: ROOM }
    ]);
    expect(await share(true)).toBe(`Click the following link to join the meeting:\nhttps://meet.test/周会`);

    const html = await getShareInfoText(client.getState(), 'https://meet.test/a"><b', true);

    expect(html).toContain('<a href="https://meet.test/a&quot;&gt;&lt;b">');

    // A failed request costs only the number and PIN. The link to the page with the numbers is
    // still there.
    vi.stubGlobal('fetch', () => Promise.reject(new TypeError('No network')));
    expect(await share()).toMatch(/\n\nClick this link .*\nhttps:/);
});

test('numbers and addresses in all their forms', () => {
    const byCountry = { numbers: { DE: ['+49 1', '+49 2'], US: ['+1 1'] } };

    expect([byCountry, { numbers: {} }, [], undefined].map(getDefaultPhoneNumber)).toEqual([
        '+49 1',
        undefined,
        undefined,
        undefined
    ]);
    // An address stays encoded if it has a %20, if decoding leaves a bare percent sign ("a%25b"
    // would become "a%b"), or if it is malformed. An encoded slash survives decodeURI, so "%2F"
    // stays beside the decoded "ü".
    expect(['a%20b%C3%BC', 'b%C3%BC%2Fc', 'a%25b', '%', '%C3%BC'].map(decodeRoomURI)).toEqual([
        'a%20b%C3%BC',
        'bü%2Fc',
        'a%25b',
        '%',
        'ü'
    ]);
    // Of the parameters only release is carried over. The token and the config in the fragment are
    // dropped.
    expect(getDialInfoPageURLForURIString('https://meet.test/team/Daily?release=r1&jwt=x#config.a=1')).toBe(
        'https://meet.test/team/static/dialInInfo.html?room=Daily&release=r1'
    );
    // The room is decoded and then encoded once, so its "&" can't start another parameter.
    expect(getDialInfoPageURLForURIString('https://meet.test/%E5%91%A8%20%26%201')).toBe(
        'https://meet.test/static/dialInInfo.html?room=%E5%91%A8%20%26%201'
    );
    expect(getDialInfoPageURLForURIString('')).toBeUndefined();
});
