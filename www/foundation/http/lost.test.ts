/*
 * Plays a server that takes a change while its answer gets lost, and checks that `once` looks
 * before it sends again and that `orMade` accepts a change that is found made.
 */
import { afterEach, expect, test, vi } from 'vitest';

import { HttpError, isUnanswered, Refusal } from '.';
import { once, orMade } from './lost';

afterEach(() => void vi.useRealTimers());

test('what the server took without an answer is not sent again, however often the user tries', async () => {
    const taken: string[] = [];
    let isOnline = true;

    const publish = () =>
        once(
            'a post',
            async (): Promise<string> => {
                taken.push('a post');
                isOnline = false;
                throw new HttpError('network');
            },
            async () => {
                if (!isOnline) {
                    throw new HttpError('network');
                }

                return taken[0];
            }
        );

    await expect(publish()).rejects.toThrow();
    // The first try left the post remembered as unanswered, so this one only looks for it; the
    // look fails too, and its error reaches the caller without a second send.
    await expect(publish()).rejects.toThrow();
    isOnline = true;
    expect(await publish()).toBe('a post');
    expect(taken).toEqual(['a post']);
});

test('the same words are a retry for some minutes, and later meant once more', async () => {
    // Only `Date` is faked, so the timeout that `once` races against its look still runs.
    vi.useFakeTimers({ toFake: ['Date'] });
    let taken = 0;
    let isOnline = true;
    const reach = async () => {
        if (!isOnline) {
            throw new HttpError('network');
        }

        return taken;
    };
    const send = () => {
        taken++;

        return reach();
    };
    const say = () => once('Fine!', send, reach);
    const sayOffline = async () => {
        isOnline = false;
        await expect(say()).rejects.toThrow();
        isOnline = true;
    };

    await sayOffline();
    await say();
    expect(taken).toBe(1);
    await sayOffline();
    vi.setSystemTime(Date.now() + 600_000);
    await say();
    // The first lost try makes 1 and its retry adds none, the second lost try makes 2, and 600 s
    // later, past the 180 s of `FORGET_MS`, the words are sent anew.
    expect(taken).toBe(3);
});

test('a change counts when it is found made, and a refusal can be left to its own words', async () => {
    const refused = () => Promise.reject(new Refusal(7, 'Already decided'));
    const lost = () => Promise.reject(new HttpError('timeout'));
    const look = async () => true;

    await orMade(refused(), look);
    await orMade(lost(), error => isUnanswered(error) && look());
    await expect(orMade(refused(), error => isUnanswered(error) && look())).rejects.toThrow('Already decided');
    // A look that fails counts as not made, so the change's own 'timeout' is thrown and not the
    // look's 'network'.
    await expect(orMade(lost(), () => Promise.reject(new HttpError('network')))).rejects.toThrow('timeout');
});
