import { afterEach, expect, test } from 'vitest';

import { callHost, listenHost, onHostEvent } from './call';
import { playHost, type TestHost } from './testHost';

let host: TestHost | undefined;

afterEach(() => {
    host?.restore();
    host = undefined;
});

test('an answer arrives parsed, a failure as the text that the host gave', async () => {
    host = playHost({
        Quorvane_DeviceInfo: { getIpAddress: () => '{"ipAddress":"10.0.0.7"}' as never },
        Quorvane_Auth: {
            getUserToken: () => '0042',
            getUserTicket: () => {
                throw 'no session';
            }
        },
        Quorvane_Org: { getCurrentOrg: () => Promise.reject({ code: 3, message: 'no organization' }) }
    });

    expect(await callHost('Quorvane_DeviceInfo', 'getIpAddress')).toEqual({ ipAddress: '10.0.0.7' });
    expect(await callHost('Quorvane_Auth', 'getUserToken')).toBe('0042');
    await expect(callHost('Quorvane_Auth', 'getUserTicket').catch(error => `失败:${error}`)).resolves.toBe(
        '失败:no session'
    );
    await expect(callHost('Quorvane_Org', 'getCurrentOrg')).rejects.toThrow('no organization');

    await callHost('Quorvane_LightApp', 'getConfig', '_AdminUrl', '_ApiUrl');
    expect(host.calls.pop()).toEqual({
        service: 'Quorvane_LightApp',
        action: 'getConfig',
        args: ['_AdminUrl', '_ApiUrl']
    });
});

test('a channel is heard until its listener is taken back', async () => {
    const heard: unknown[] = [];

    host = playHost();
    const stop = listenHost('CoreAndroid', 'messageChannel', [], message => heard.push(message.action));

    await new Promise(resolve => setTimeout(resolve));
    host.send('CoreAndroid', 'messageChannel', { action: 'backbutton' });
    host.send('CoreAndroid', 'messageChannel', '{"action":"pause"}');
    stop();
    host.send('CoreAndroid', 'messageChannel', { action: 'resume' });
    expect(heard).toEqual(['backbutton', 'pause']);

    const forget = onHostEvent('backbutton', () => heard.push('key'));

    host.press('backbutton');
    forget();
    host.press('backbutton');
    expect(heard.filter(entry => entry === 'key')).toHaveLength(1);
});

test('outside the host a call fails at once instead of waiting for ever', async () => {
    await expect(callHost('Quorvane_WebView', 'exit')).rejects.toThrow('Not inside the host app');
});
