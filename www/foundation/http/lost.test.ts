import { expect, test } from 'vitest';

import { HttpError } from '.';
import { once } from './lost';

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
    await expect(publish()).rejects.toThrow();
    isOnline = true;
    expect(await publish()).toBe('a post');
    expect(taken).toEqual(['a post']);
});
