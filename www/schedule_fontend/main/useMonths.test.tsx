/*
 * Checks that useMonths ignores an answer that a later refresh has overtaken, with a mocked server
 * that answers only when told to.
 */
import { render } from 'preact';
import { act } from 'preact/test-utils';
import { expect, test, vi } from 'vitest';

import { monthOf, readTime } from '../rules/time';
import { useMonths } from './useMonths';

/**
 * One function for each request, in the order of asking, so the test can answer them in another
 * order.
 */
const answers: ((unconfirmedCount: number) => void)[] = [];

vi.mock('../api', () => ({
    api: {
        saveProfile: async () => undefined,
        month: () =>
            new Promise(resolve =>
                answers.push(unconfirmedCount =>
                    resolve({ noRepeatSchedules: [], repeatSchedules: [], unconfirmedCount })
                )
            )
    }
}));

let shown: ReturnType<typeof useMonths>;

function Months() {
    shown = useMonths();

    return null;
}

test('what was asked before the user did something elsewhere counts no more', async () => {
    const month = monthOf(readTime('2024-05-01'));

    act(() => render(<Months />, document.body));
    act(() => void shown.load(month + 1));
    act(() => shown.refresh([month]));
    for (const [at, invitations] of [
        [1, 3],
        [0, 4]
    ]) {
        // The refresh, at 1, is answered first with 3; the older load, at 0, follows with 4 and
        // must change neither the count nor the months.
        await act(async () => answers[at](invitations));
    }
    expect([shown.invitations, [...shown.months.keys()]]).toEqual([3, [month]]);
});
