/*
 * Tests the contact helpers: grouping the phone's contact book, comparing numbers, asking in
 * batches and searching. Only the grouping test plays a host, which is taken down after each test
 * so that the browser globals return to their former state.
 */
import { afterEach, expect, test, vi } from 'vitest';

import { playHost, settled, type TestHost } from '../bridge/testHost';
import { comparableNumber, getContactGroups, inBatches, searchContacts } from './contacts';

let host: TestHost;

afterEach(() => host?.restore());

test('the contact book comes by letters, "#" last, whether a letter has one contact or many', async () => {
    const contact = (name: string, tel = '+86 138-0000 0001') => ({ name, tel });
    // Covers a lone record, an array, a nameless contact that takes its number "12" as name, and
    // the empty letter B, which gets no group.
    const book = { '#': contact('外卖'), K: [contact('Kim'), contact('', '1 2')], A: contact('Anna'), B: [] };

    host = playHost({ Quorvane_Contact: { getMobileContacts: () => book } });
    const groups = await getContactGroups();

    expect(groups.map(({ letter }) => letter)).toEqual(['A', 'K', '#']);
    expect(groups[1].contacts).toEqual([
        { name: 'Kim', tel: '+8613800000001' },
        { name: '12', tel: '12' }
    ]);
});

// The prefix 86 goes only when a full number follows: "86123456" keeps it, and so does +31 with
// its plus sign.
test.each([
    ['+86 138-0000-0001', '13800000001'],
    ['0086 13800000001', '13800000001'],
    ['8613800000001', '13800000001'],
    // No country code, but a number that begins like one.
    ['8612 3456', '86123456'],
    ['+31 6 12', '+31612'],
    ['110', '110']
])('%s is compared as %s', (number, form) => expect(comparableNumber(number)).toBe(form));

test('a long list is asked about in batches, whose answers may come in any order', async () => {
    const list = Array.from({ length: 250 }, (_, index) => index);
    const ask = vi.fn(async (batch: number[]) => {
        // The last batch, of 50, answers before the two of 100, so list order can't come from
        // arrival order.
        await new Promise(resolve => setTimeout(resolve, batch.length === 50 ? 0 : 5));

        return batch;
    });

    expect(await inBatches(list, ask)).toEqual(list);
    expect(ask.mock.calls.map(([batch]) => batch.length)).toEqual([100, 100, 50]);
});

test('of a very long list only so much is asked at a time that nothing waits for its turn', async () => {
    let running = 0;
    let most = 0;

    // 5000 entries make 50 batches; the counter rises before the wait and falls after it, so
    // `most` records the peak.
    await inBatches(Array.from({ length: 5000 }), async () => {
        most = Math.max(most, ++running);
        await new Promise(resolve => setTimeout(resolve));
        running--;

        return [];
    });
    expect(most).toBe(6);
});

test('a failed answer ends the asking', async () => {
    const ask = vi.fn(async ([first]: number[]) => {
        await new Promise(resolve => setTimeout(resolve));

        // Entry 100 opens the second batch, so the refusal comes early among 50.
        return first === 100 ? Promise.reject('refused') : [];
    });

    await expect(inBatches([...Array(5000).keys()], ask)).rejects.toBe('refused');
    // Gives further calls time to show up before they are counted.
    await settled();
    expect(ask.mock.calls.length).toBeLessThan(20);
});

test('contacts are found by name and by number, and no more than can be read', () => {
    const many = Array.from({ length: 60 }, (_, index) => ({ name: `Kim 138 ${index}`, tel: `1380000${index}` }));

    expect(searchContacts([{ name: '王芳 Fang', tel: '13912345678' }], 'fang')).toMatchObject([{ found: 'name' }]);
    // All 60 match, but the result stops at 50; the two digits "13" find nothing, although each
    // number begins with them.
    expect(searchContacts(many, '138')).toHaveLength(50);
    expect(searchContacts(many, '13')).toEqual([]);
    expect(searchContacts(many, 'x')).toEqual([]);
});
