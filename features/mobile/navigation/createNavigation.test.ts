/*
 * Attaches two containers and releases the older one first: the ref must stay on the newer, and be
 * null once both are gone.
 */
import { expect, test } from 'vitest';

import { createNavigation } from './createNavigation';

test('a client that the host lets go of late leaves the next one its screens', () => {
    const { attach, ref } = createNavigation();
    const [last, next] = [{}, {}] as NonNullable<typeof ref.current>[];
    const letGoOfLast = attach(last)!;
    const letGoOfNext = attach(next)!;

    letGoOfLast();
    expect(ref.current).toBe(next);
    letGoOfNext();
    expect(ref.current).toBeNull();
});
