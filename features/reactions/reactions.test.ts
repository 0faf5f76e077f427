/*
 * Plays reactions through a test deployment, with a local client and a second participant, Ben, in
 * the room 'party'. The first three tests go the whole way: what one side taps or sends is looked
 * for in the other's messages, the flying queue, the chat, the web hook or the settings. Each step
 * has to settle before its result is read. The last two call the functions for sounds and flight
 * paths directly, without a meeting.
 */
import { expect, test, vi } from 'vitest';

import { playDeployment } from '../base/conference/testing/playDeployment';
import { getChat, getFormattedTimestamp } from '../chat/functions';
import { addReactionToBuffer } from './actions';
import { drawPath } from './flight';
import { getReactionSounds, getReactionsQueue, readReactions } from './functions';
import type { Reaction } from './types';

/**
 * The local client opens the room before Ben enters it. `flying` and `lines` are functions, so
 * that each call reads the state of that moment.
 */
async function meet(config?: object) {
    const client = await playDeployment({ config });

    await client.open('party');
    const ben = await client.enter('party', 'Ben');

    return {
        ...client,
        ben,
        flying: () => getReactionsQueue(client.getState()).map(({ reaction }) => reaction),
        lines: () => getChat(client.getState()).messages.map(({ message }) => message)
    };
}

test('taps that follow each other go out as one message', async () => {
    const { ben, dispatch, flying, lines, open, settle } = await meet({ webhookProxyUrl: 'https://hooks.test' });
    const heard: unknown[] = [];
    const post = vi.spyOn(globalThis, 'fetch');
    const tap = async (reaction: Reaction, pause: number) => {
        dispatch(addReactionToBuffer(reaction));
        await settle(pause);
    };

    // Ben has to listen before the first tap, or an early message would go unnoticed.
    ben.on('conference.ENDPOINT_MESSAGE_RECEIVED', (_, { reactions }) => heard.push(reactions));
    await tap('like', 300);
    await tap('like', 300);
    await tap('clap', 400);
    // The taps come at 0, 300 and 600, and this is 1000: 400 after the last tap nothing may be
    // out. By 1200 the three must have left as one message.
    expect([heard, flying()]).toEqual([[], []]);
    await settle(200);
    expect([heard, flying()]).toEqual([[['like', 'like', 'clap']], ['like', 'like', 'clap']]);
    expect(lines()).toEqual([':thumbs_up::thumbs_up::clap:']);
    expect(post.mock.calls.map(([url, request]) => [url, JSON.parse(String(request?.body)).reactions])).toEqual([
        ['https://hooks.test/reactions', ['like', 'like', 'clap']]
    ]);

    // The next meeting hears nothing of it.
    await tap('boo', 100);
    // The room changes while the tap still waits in the buffer. Ben's count stays at the 1 from
    // before, and the new chat stays empty.
    await open('next');
    await settle(1000);
    expect([heard.length, lines()]).toEqual([1, []]);
});

test('others react, a hundred of them at once too', async () => {
    const { ben, flying, getState, lines, settle } = await meet();
    const react = async (reactions: unknown) => {
        ben.sendEndpointMessage('', { name: 'endpoint-reaction', reactions, timestamp: 1 });
        await settle();
    };

    // 'toString' is a property that plain objects inherit, so a careless lookup by name would
    // accept it. Only 'laugh' may be left of the three; an empty list and a bare string must add
    // nothing.
    await react(['toString', 'laugh', 7]);
    await react([]);
    await react('like');
    expect([flying(), lines()]).toEqual([['laugh'], [':grinning_face:']]);
    expect(getState()['features/notifications'].notifications.map(({ props }) => props.titleKey)).toContain(
        'toolbar.disableReactionSounds'
    );
    for (let person = 0; person < 100; person++) {
        // 1e300 is far beyond what a Date can hold, yet the chat must still show a time. The
        // hundred messages carry 200 reactions, of which fewer than 100 may fly together.
        ben.sendEndpointMessage('', { name: 'endpoint-reaction', reactions: ['like', 'clap'], timestamp: 1e300 });
    }
    await settle();
    expect(flying().length).toBeLessThan(100);
    expect(getFormattedTimestamp(getChat(getState()).messages[0])).toMatch(/^\d+:\d\d$/);
});

test('a moderator silences reactions for all, and nobody else does', async () => {
    const { ben, getState, open, settle } = await meet();
    const isSilent = async (startReactionsMuted: boolean) => {
        ben.sendCommand('mute-reactions', { attributes: { startReactionsMuted } });
        await settle();

        return !getState()['features/base/settings'].soundsReactions;
    };

    // Ben is no owner yet, so his command must change nothing.
    expect(await isSilent(true)).toBe(false);
    getState()['features/base/conference'].conference?.grantOwner(ben.myUserId());
    await settle();
    expect(await isSilent(true)).toBe(true);
    expect(await isSilent(false)).toBe(false);

    // It holds for whoever comes later, and in no other meeting.
    const isDecided = async (room: string) => {
        await open(room);

        return Boolean(getState()['features/base/conference'].startReactionsMuted);
    };

    // The last command had turned the sounds on again, so they are muted once more before the
    // rooms change. 'next' must know nothing of it, and 'party', opened again, must still have it.
    await isSilent(true);
    expect([await isDecided('next'), await isDecided('party')]).toEqual([false, true]);
});

// Counts up to 4 have a sound of their own in this table, while 5 and 11 share the one for 10. The
// added 'clap' shows that each kind gives one sound.
test.each([
    [1, 'REACTION_SOUND_LIKE_1'],
    [4, 'REACTION_SOUND_LIKE_4'],
    [5, 'REACTION_SOUND_LIKE_10'],
    [11, 'REACTION_SOUND_LIKE_10']
])('%i of a kind sound once, as %s', (count, sound) => {
    const reactions = [...Array<Reaction>(count).fill('like'), 'clap' as const];

    expect(getReactionSounds(reactions)).toEqual([sound, 'REACTION_SOUND_CLAP_1']);
    // Reading keeps repeated reactions and their order.
    expect(readReactions(reactions)).toEqual(reactions);
});

test('a reaction goes out on the side on which it flew', () => {
    // Index 21 has to give the same path as index 0.
    expect([drawPath(0, 800), drawPath(21, 800)]).toEqual(
        Array(2).fill({ bottomX: 140, bottomY: -400, topX: 40, topY: -560 })
    );
    for (let index = 1; index < 20; index++) {
        const { bottomX, topX } = drawPath(index, 800);

        // Equal signs at both ends mean that the path does not cross the middle.
        expect(topX < 0).toBe(bottomX < 0);
    }
});
