import { authRequest, getItem, getNickname, SESSION } from '../foundation/kit';
import { pathOf } from '../foundation/page/address';

export interface PlatformUser {
    user_id: string;
    domain_id: string;
    username: string;
    name: string;
    phone: string;
    /** Media id. */
    avatar: string;
    status?: string | number;
}

export interface FriendApplication {
    id: string;
    addresser: PlatformUser;
    recipient: PlatformUser;
    intro: string;
    /** "SUCCESS" once it was agreed on this phone. */
    status: string;
    create_time: number;
}

export type Friend = Pick<PlatformUser, 'user_id' | 'domain_id' | 'phone' | 'avatar'>;

const account = () => getItem(SESSION.ACCOUTNAME) ?? '';
const relationships = () => pathOf`/users/${account()}/relationships`;
const change = (body: unknown) => authRequest(relationships(), { method: 'POST', query: { query: 'user' }, body });

interface Found {
    users?: PlatformUser[] | null;
}

const usersOf = (found: Found | null) => (found?.users ?? []).filter(Boolean);

export const api = {
    getApprovalList: () =>
        authRequest<{ approves?: FriendApplication[] | null } | null>(pathOf`/users/${account()}/applications`).then(
            found => (found?.approves ?? []).filter(Boolean)
        ),

    /** Answers a request: whoever was asked is the addresser now. */
    editRelationships: ({ addresser, recipient }: FriendApplication, ops: 'approve' | 'ignore') =>
        change({ addresser: recipient, recipient: addresser, ops }),

    addFriend: ({ domain_id, user_id, name, phone, avatar, status }: PlatformUser, intro: string) =>
        change({
            addresser: {
                name: getNickname(),
                phone: getItem(SESSION.PHONE_NUMBER),
                avatar: getItem(SESSION.AVATAR)
            },
            recipient: { domain_id, user_id, name, phone, avatar, status },
            intro
        }),

    searchFriends: (query: string) => authRequest<Found | null>('/users', { query: { query } }).then(usersOf),

    getMyFriends: () =>
        authRequest<({ friend: Friend | null } | null)[] | null>(relationships()).then(found =>
            (found ?? []).flatMap(each => each?.friend ?? [])
        ),

    /** The users among the owners of these numbers. */
    checkPhoneInQuorvane: (numbers: string[]) =>
        authRequest<Found | null>('/users', {
            query: { query: numbers.join(','), matching: true, type: 'username' }
        }).then(usersOf)
};
