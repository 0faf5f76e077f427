/*
 * Starts a client with test mode off and on, and checks that the hints and the global functions
 * exist only when it is on.
 */
import { expect, test, vi } from 'vitest';

import { SERVER, startClient } from '../app/testing/startClient';
import { getVirelMeetGlobalNS } from './functions';

test.each([false, true])('tests of the running client find their hints in test mode only (%s)', async testMode => {
    const client = await startClient({ config: { testing: { testMode } }, props: { url: `${SERVER}Weekly` } });
    // Gives undefined when no element has the label, which is what the run without test mode
    // expects.
    const hint = (name: string) => client.container.querySelector(`[aria-label="org.virel.meet.${name}"]`)?.textContent;

    // Joining comes first, or the absent hints would prove nothing.
    await vi.waitFor(() => expect(client.events.at(-1)?.name).toBe('CONFERENCE_JOINED'));
    await vi.waitFor(() => expect(hint('conference.joinedState')).toBe(testMode ? 'true' : undefined));
    expect(hint('conference.localParticipantRole')).toBe(testMode ? 'moderator' : undefined);
    expect(hint('stats.rtp')).toBe(testMode ? '{"bitrate":{"download":0,"upload":0}}' : undefined);
    expect('testing' in getVirelMeetGlobalNS()).toBe(testMode);
});
