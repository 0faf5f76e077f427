import { expect, test, vi } from 'vitest';

import { playDeployment } from '../base/conference/testing/playDeployment';
import { getShareInfoText } from './functions';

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

        return Response.json(url.includes('/code') ? pin : numbers);
    });
    const share = (skipDialIn?: boolean) => getShareInfoText(client.getState(), ROOM, false, skipDialIn);
    const text = await share();

    expect(text).toContain(`${ROOM}\n\n=====`);
    expect(text).toContain('Dial-in: +49 30 555 PIN: 123456#\n\nClick');
    expect(text).toContain('https://meet.test/static/dialInInfo.html?room=%E5%91%A8%E4%BC%9A');
    expect(asked.map(url => Object.fromEntries(new URL(url).searchParams))).toEqual([
        { conference: '周会@rooms.meet.test', version: '2' },
        { conference: '周会@rooms.meet.test', url: ROOM }
    ]);
    expect(await share(true)).toBe(`Click the following link to join the meeting:\n${ROOM}`);

    vi.stubGlobal('fetch', () => Promise.reject(new TypeError('No network')));
    expect(await share()).toMatch(/\n\nClick this link .*\nhttps:/);
});
