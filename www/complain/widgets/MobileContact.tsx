import type { ComponentChildren } from 'preact';

import type { PhoneContact } from '../../foundation/bridge/services';
import { getContactGroups, inBatches } from '../../foundation/host/contacts';
import { Empty, useLoaded } from '../../foundation/ui';
import { logs } from '../host';
import { Loaded } from '../parts/Page';
import { common } from '../start';

const PAGE = '通讯录列表组件';

export interface MatchedUser {
    /** The number with which the user signed up. */
    username: string;
    phone?: string;
    is_friend: boolean;
}

interface MobileContactProps<User extends MatchedUser> {
    /** Only people who are no friends yet. */
    filterFriend?: boolean;
    /** Asks who of these numbers, joined by ",", is a user. */
    matchUsers(phones: string): Promise<{ total_count: number; users: User[] }>;
    children(user: User & { nickname?: string }): ComponentChildren;
}

/** The phone's contacts who use the platform. The log learns how many there are, not who. */
export function MobileContact<User extends MatchedUser>(props: MobileContactProps<User>) {
    const { filterFriend, matchUsers, children } = props;

    async function match(contacts: PhoneContact[]) {
        const nameOf = new Map(contacts.map(({ name, tel }) => [tel, name]));
        const { total_count, users } = await matchUsers(contacts.map(({ tel }) => tel).join(','));

        logs('接口匹配通讯录已注册用户完毕', total_count, PAGE);

        return (total_count ? users : []).map(user => ({
            ...user,
            phone: user.phone || user.username,
            nickname: nameOf.get(user.phone || user.username)
        }));
    }

    async function getContactList() {
        logs('开始获取手机通讯录', undefined, PAGE);
        const groups = await getContactGroups();
        const contacts = groups.flatMap(group => group.contacts).filter(({ tel }) => tel !== common.userInfo?.mobile);

        logs('获取手机通讯录完毕', contacts.length, PAGE);
        // What one batch lacks takes nothing from the others.
        const users = await inBatches(contacts, batch => match(batch).catch(() => []));

        return users.filter(({ is_friend }) => !(filterFriend && is_friend));
    }

    const users = useLoaded(getContactList);

    return (
        <Loaded of={users}>
            {list => (list.length ? <ul class='list'>{list.map(children)}</ul> : <Empty text='暂无好友' />)}
        </Loaded>
    );
}
