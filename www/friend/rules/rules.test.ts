/*
 * Checks the rules for agreed requests and for matching contacts with localStorage behind them,
 * emptied before each test. A request's number serves as the end of its id and as its moment, so
 * that an expected id tells both account and age. Within a test the steps build on one another.
 */
import { beforeEach, expect, test } from 'vitest';

import { local } from '../../foundation/page/storage';
import type { FriendApplication, PlatformUser } from '../api';
import { forget, keepAgreed, newestFirst, withHistory } from './history';
import { matchContacts } from './matching';

const user = (user_id: string, phone = ''): PlatformUser => ({
    user_id,
    phone,
    domain_id: 'd',
    username: phone,
    name: user_id,
    avatar: ''
});

const application = (id: number, recipient = 'me', status = 'SUCCESS'): FriendApplication => ({
    id: `${recipient}-${id}`,
    addresser: user(`u-${id}`),
    recipient: user(recipient),
    intro: '',
    status,
    create_time: id
});

beforeEach(() => localStorage.clear());

test('what was agreed fills the room that waiting requests leave, newest first', () => {
    // 110 are agreed but 100 of an account are kept, so me-0 to me-9 fall out and me-10 to me-109
    // stay.
    for (let id = 0; id < 110; id++) {
        keepAgreed(application(id));
    }
    keepAgreed(application(0, 'other'));
    const waiting = [200, 201, 202].map(id => application(id, 'me', 'APPLYING'));
    // Three wait, so 97 places are left, and of the 100 agreed ones the last 97 are shown, me-13
    // to me-109.
    const shown = withHistory(waiting, 'me');

    expect([shown.length, shown[0].id, shown[99].id]).toEqual([100, 'me-202', 'me-13']);
    expect(withHistory(Array(120).fill(waiting[0]), 'me')).toHaveLength(120);

    // Agreeing with a full screen costs no more than the oldest entry, and nothing of another account.
    keepAgreed(application(300));
    expect(local.get<unknown[]>('approval-history', [])).toHaveLength(101);
    forget('me-300');
    expect(withHistory([], 'me')[0].id).toBe('me-109');
    expect(withHistory([], 'other')).toHaveLength(1);
});

test('whatever else the storage holds, new requests are there', () => {
    // An object where a list belongs reads as an empty history, and the next keepAgreed writes a
    // list over it.
    local.set('approval-history', { some: 'thing' });
    expect(withHistory([application(1)], 'me')).toHaveLength(1);
    keepAgreed(application(2));
    expect(withHistory([], 'me')).toHaveLength(1);
});

test('requests of the same moment keep their places, whichever is answered first', () => {
    const pair = [application(1), { ...application(2), create_time: 1 }];

    expect(newestFirst([pair[1], pair[0]])).toEqual(newestFirst(pair));
});

test('contacts are known by their whole number', () => {
    const match = matchContacts([user('friend', '13811012345'), user('police', '110')], [user('user', '13800000001')]);
    const of = (tel: string) => match({ name: 'x', tel });

    expect(of('+86 138-1101-2345')).toMatchObject({ isFriend: true, user: undefined, person: { user_id: 'friend' } });
    expect(of('110').person?.user_id).toBe('police');
    // The first nine digits are those of the friend, and 110 stands inside, yet neither makes a
    // match.
    expect(of('13811012399')).toMatchObject({ isFriend: false, person: undefined });
    expect(of('13800000001').user?.user_id).toBe('user');
    expect(of('').person).toBeUndefined();
});
