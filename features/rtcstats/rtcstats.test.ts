/*
 * Plays a meeting with the storing of logs switched on and off and checks which lines reach the
 * stats. A second test feeds connection states to the reporter and checks what it writes to the
 * console.
 */
import { expect, test, vi } from 'vitest';

import { playDeployment } from '../base/conference/testing/playDeployment';
import { rtcstats } from '../base/lib-virel-meet';
import { getLogger } from '../base/logging/functions';
import { appNavigate } from '../meeting-entry/actions';
import { RtcstatsReporter } from './RtcstatsReporter';

const logger = getLogger('features/test');

test.each([false, true])('a deployment that collects logs (%s) gets them, without what records hold', async wanted => {
    const sent = vi.spyOn(rtcstats, 'sendStatsEntry');
    const config = { analytics: { rtcstatsEnabled: true, rtcstatsStoreLogs: wanted } };
    const client = await playDeployment({ config });

    await client.open('daily');
    // The record becomes '[object Object]' and the error 'Error: no way', so the line tells that
    // something was refused but not the password.
    logger.info('Refused', { password: 'sesame' }, new Error('no way'));
    client.dispatch(appNavigate());
    await client.settle();

    // An entry of the type 'logs' carries a whole batch of lines; flatMap makes one list of the
    // batches.
    const logs = sent.mock.calls.flatMap(([type, data]) => (type === 'logs' ? (data as string[]) : []));

    expect(logs.some(line => line.endsWith('info features/test Refused [object Object] Error: no way'))).toBe(wanted);
    expect(logs.join()).not.toContain('sesame');
});

test('a broken peer connection is told with whether it ever worked', () => {
    const info = vi.spyOn(console, 'info').mockImplementation(() => undefined);
    const tell = (isP2P: boolean, state: string) =>
        RtcstatsReporter.handleRTCStatsEvent({ body: { isP2P, state }, type: 'connectionstatechange' });

    RtcstatsReporter.init();
    // Only the P2P connection gets connected, so the failure of the other one must still say
    // false. 'connected' itself writes no line.
    tell(true, 'connected');
    tell(false, 'failed');
    tell(true, 'failed');
    expect(info.mock.calls.map(([, text]) => text)).toEqual([
        'VVB PeerConnection failed, previously connected: false',
        'P2P PeerConnection failed, previously connected: true'
    ]);
});
