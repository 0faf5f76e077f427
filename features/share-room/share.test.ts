/*
 * Joins a meeting whose address carries a secret in its parameters, shares it, hangs up, and then
 * searches what the client gave away: shared texts, events, the recent list and the console. The
 * secret must turn up in none of them.
 */
import { Share } from 'react-native';
import { expect, test, vi } from 'vitest';

import { SERVER, startClient } from '../app/testing/startClient';
import { beginShareRoom } from './actions';

const config = {
    dialInConfCodeUrl: 'https://dial.test/code',
    dialInNumbersUrl: 'https://dial.test/numbers'
};

test.each(['?jwt=SECRET&back=/home', '?jwt=SECRET#config.subject=%22a%22&x=/SECRET', '?x=//a@b/&jwt=SECRET'])(
    "nobody else learns what stands behind the meeting's address: %s",
    async params => {
        // Silences the console and records what would have been written.
        const written = (['error', 'info', 'log', 'warn'] as const).map(level =>
            vi.spyOn(console, level).mockReturnValue()
        );
        const share = vi.spyOn(Share, 'share').mockResolvedValue({ action: 'sharedAction' });
        const client = await startClient({ config, props: { url: `${SERVER}team/Talk${params}` } });

        await vi.waitFor(() => expect(client.events.at(-1)?.name).toBe('CONFERENCE_JOINED'));
        await client.store.dispatch(beginShareRoom());
        client.emit('HANG_UP');
        await vi.waitFor(() => expect(client.events.at(-1)?.name).toBe('READY_TO_CLOSE'));

        // Console arguments go through `String` first, since `JSON.stringify` turns an `Error`
        // into `{}` and would hide its message.
        const told = JSON.stringify([
            share.mock.calls,
            client.events,
            client.store.getState()['features/recent-list'],
            written.map(({ mock }) => mock.calls.map(call => call.map(String)))
        ]);

        // Shows that an invitation was really written; without this, an empty record would pass
        // the next check.
        expect(told).toContain('meet.test/team/static/dialInInfo.html?room=Talk');
        expect(told).not.toContain('SECRET');
    }
);
