/*
 * Checks how the approval list pages through pending requests first and decided ones after them.
 * play keeps the platform's requests apart from the approvals that the page holds, so a test can
 * change one without the other. It also records what each call to nextPage asked for, which lets
 * the cases compare the skips as well as the rows.
 */
import { expect, test } from 'vitest';

import type { OrgApplication } from '../records';
import { type Approvals, addPage, decide, isPending, NONE, needsMore, nextPage, PAGE_SIZE } from './approvals';

const application = (id: number, status: OrgApplication['status'] = 'APPLYING'): OrgApplication => ({
    id: String(id),
    org_code: 'org',
    status,
    addresser: { name: '', phone: '', avatar: '' }
});

/** A platform with so many pending and so many decided requests, which moves the ones that are decided. */
function play(pending: number, decided: number) {
    // play(4, 2) gives the ids 0 to 3 as pending and 4 and 5 as rejected.
    let requests = Array.from({ length: pending + decided }, (_, id) =>
        application(id, id < pending ? 'APPLYING' : 'REJECTED')
    );
    let approvals = NONE;
    const asked: string[] = [];

    return {
        asked,
        shown: () => approvals,
        more() {
            let before: Approvals;

            // One step may need several pages: with ten pending requests the second step finds
            // nothing at 'pending 10' and goes straight on to 'decided 0'.
            do {
                before = approvals;
                const { status, skip } = nextPage(before);

                asked.push(`${before.history ? 'decided' : 'pending'} ${skip}`);
                // The skip counts among the requests with the asked status only, so each decision
                // shifts the pending pages: ten loaded and three approved means going on at 7.
                approvals = addPage(
                    before,
                    requests.filter(each => status.includes(each.status)).slice(skip, skip + PAGE_SIZE)
                );
            } while (needsMore(before, approvals));
        },
        // Ids from 100 cannot clash with the 0 to 14 of the test that uses this.
        arrive(count: number) {
            requests = [...Array.from({ length: count }, (_, id) => application(100 + id)), ...requests];
        },
        approve(count: number, here = true) {
            // Picked before decide runs, since these rows no longer count as pending afterwards.
            const ids = approvals.list
                .filter(isPending)
                .slice(0, count)
                .map(({ id }) => id);

            // Without this the page still shows them as pending, as when another administrator
            // decided.
            if (here) {
                approvals = decide(approvals, ids, 'APPROVED');
            }
            // Decided requests move to the front, so the three approved here lead the decided
            // ones, and the history is asked from 'decided 3'.
            requests = [
                ...ids.map(id => application(Number(id), 'APPROVED')),
                ...requests.filter(({ id }) => !ids.includes(id))
            ];
        }
    };
}

// Each step is "more" or how many requests are approved; then what was asked for, and how many rows stand at the end.
test.each([
    ['nothing at all', 0, 0, ['more'], 'pending 0, decided 0', 0, false],
    ['four pending ones', 4, 2, ['more', 'more'], 'pending 0, decided 0', 6, false],
    ['exactly one page', 10, 3, ['more', 'more'], 'pending 0, pending 10, decided 0', 13, false],
    ['a whole page approved', 15, 0, ['more', 10, 'more'], 'pending 0, pending 0', 15, true],
    [
        'some approved',
        15,
        12,
        ['more', 3, 'more', 'more', 'more'],
        'pending 0, pending 7, decided 3, decided 13',
        27,
        false
    ],
    ['some approved late', 4, 15, ['more', 'more', 4, 'more'], 'pending 0, decided 0, decided 14', 19, false]
] as const)('%s', (_, pending, decided, steps, asked, rows, more) => {
    const page = play(pending, decided);

    for (const step of steps) {
        step === 'more' ? page.more() : page.approve(step);
    }
    expect(page.asked.join(', ')).toBe(asked);
    // Catches a request listed twice, which the length alone would not tell.
    expect(new Set(page.shown().list.map(({ id }) => id)).size).toBe(rows);
    expect(page.shown()).toMatchObject({ more, list: { length: rows } });
});

test('a page never grows beyond 110 requests', () => {
    const page = play(300, 0);

    while (page.shown().more) {
        page.more();
    }
    expect(page.shown().list).toHaveLength(110);
});

// Ten new requests push 0 to 9 down to where the second page begins, so that page adds no row. The
// next skip must move on all the same, or 10 to 14 would never come.
test('requests that newer ones pushed down are shown once, and hold up nobody', () => {
    const page = play(15, 0);

    page.more();
    page.arrive(10);
    page.more();
    expect(page.shown().list).toHaveLength(10);
    page.more();
    expect(page.shown().list.map(({ id }) => Number(id))).toEqual([...Array(15).keys()]);
});

// With 15 and 3, ten stay pending and 18 rows remain: the five must change their status in place,
// not appear twice.
test.each([
    [9, 3],
    [15, 3],
    [28, 12]
])(
    'of %i requests another administrator decides five, which show it, and all others are still there',
    (pending, decided) => {
        const page = play(pending, decided);

        page.more();
        page.approve(5, false);
        while (page.shown().more) {
            page.more();
        }
        expect(page.shown().list.filter(isPending)).toHaveLength(pending - 5);
        expect(page.shown().list).toHaveLength(pending + decided);
    }
);

test('a platform that gives the same page for ever is asked once for each step', () => {
    const same = Array.from({ length: PAGE_SIZE }, (_, id) => application(id));
    const first = addPage(NONE, same);

    expect(needsMore(first, addPage(first, same))).toBe(false);
    const history = { ...first, history: true };

    expect(needsMore(history, addPage(history, same))).toBe(false);
});

test('a page with something that is no request is not the last', () => {
    // Id 0 is falsy, so the first entry is null: ten received, nine usable, and still a full page.
    const page = Array.from({ length: PAGE_SIZE }, (_, id) => (id ? application(id) : null!));

    expect(addPage(NONE, page)).toMatchObject({ more: true, history: false, list: { length: PAGE_SIZE - 1 } });
});
