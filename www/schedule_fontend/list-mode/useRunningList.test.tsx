/*
 * Runs useRunningList in a bare component against a small server in memory, whose contents and
 * connection the test changes between steps. The steps build on each other, so their order
 * matters.
 */
import { render } from 'preact';
import { act } from 'preact/test-utils';
import { expect, test, vi } from 'vitest';

import { useRunningList } from './useRunningList';

/**
 * Far in the future, so that all lie after today; in this format comparing the texts compares the
 * times.
 */
let places = ['1', '2', '3'].map(day => `2999-05-0${day} 09:00:00`);
let isOffline = false;

vi.mock('../api', () => ({
    api: {
        /** Each page begins with what stands at the given place. */
        async list(from: string, type: string) {
            if (isOffline) {
                throw new Error('offline');
            }

            return (
                type === 'NEXT' ? places.filter(each => each >= from) : places.filter(each => each <= from).reverse()
            )
                .slice(0, 2)
                .map(pointTime => ({ _id: pointTime, pointTime }));
        }
    }
}));

let list: ReturnType<typeof useRunningList>;

function List() {
    list = useRunningList(() => undefined);

    return null;
}

test('a list whose pages overlap has everything once, and comes to its ends', async () => {
    const shown = () => list.schedules.map(({ pointTime }) => pointTime);

    act(() => render(<List />, document.body));
    await act(() => list.load());
    // The first load brought days 1 and 2. Asking from day 2 gives 2 and 3, of which 3 is new;
    // asking from day 3 gives only itself, which ends the list.
    for (let page = 0; page < 2; page++) {
        await act(() => list.later() as Promise<void>);
    }
    expect([shown(), list.ended]).toEqual([places, true]);
    await act(async () => expect(await list.earlier()).toBe(0));

    // The last one is gone when all is asked for anew.
    places = places.slice(0, 2);
    await act(() => list.load());
    expect([shown(), list.ended]).toEqual([places, true]);

    // What couldn't be loaded anew still goes on.
    isOffline = true;
    await act(() => list.load());
    isOffline = false;
    places = ['2999-04-30 09:00:00', ...places];
    // The failed load left the schedules in place, so day 1 is still the edge to ask from. Growing
    // doesn't touch the state, which remains 'failed'.
    await act(async () => expect(await list.earlier()).toBe(1));
    expect([shown(), list.state]).toEqual([places, 'failed']);
});
