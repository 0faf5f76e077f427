/** Everything that the circle's server can be asked for. */
import { HttpError } from '../../foundation/http';
import { pathOf } from '../../foundation/page/address';
import { ask, send } from './client';
import type {
    CircleAccount,
    CircleMessage,
    CircleSession,
    CircleTopic,
    NewReply,
    NewTopic,
    RecommendedPicture,
    UnreadSummary
} from './records';

/** So many posts or notices come at once; fewer are the last ones. */
export const PAGE = 10;

/** Stands in for somebody whose account is gone. */
const NOBODY = { _id: '', username: '', nickname: '', avatar: '' };

const listOf = <T>(value: T[] | null | undefined): T[] => (Array.isArray(value) ? value : []);

/**
 * A server may leave out lists that are empty, and who is gone, or send a text for a list. Where it has no post at all,
 * there was no good reply.
 */
function whole(topic: CircleTopic | null): CircleTopic {
    if (!topic) {
        throw new HttpError('status');
    }
    const { owner, favors, replies, remindWho } = topic;

    return {
        ...topic,
        owner: owner ?? NOBODY,
        favors: listOf(favors).filter(favor => favor?.favorer),
        replies: listOf(replies)
            .filter(Boolean)
            .map(reply => ({ ...reply, replier: reply.replier ?? NOBODY })),
        remindWho: listOf(remindWho).filter(Boolean)
    };
}

/**
 * In place of a record that is none stands one without an id, which shows nothing: a short page would be the last one. It
 * stands at the beginning, since the next page is asked for by the id at the end.
 */
function pageOf<T extends { _id: string }>(records: T[] | null): T[] {
    const all = records ?? [];
    const known = all.filter(record => record?._id);

    return known.length ? [...all.slice(known.length).map(() => ({ _id: '' }) as T), ...known] : [];
}

const topics = async (path: string, query: Record<string, string>) =>
    pageOf(await send<CircleTopic[] | null>(path, { query })).map(whole);

const messages = async (path: string, id: string) =>
    pageOf(await send<CircleMessage[] | null>(path, { query: { id } }));

const post = <T = unknown>(path: string, body = {}) => send<T>(path, { body });
const sign = <T = unknown>(account: string, path: string, body = {}) => send<T>(path, { body, account });

interface AliasProfile {
    /** Media id. */
    avatar: string;
    introduction: string;
    nickname: string;
}

/** `last` is the id of the last item that came, or empty for the first page. */
export const client = {
    login: (userId: string, login: { token: string; domainId?: string; orgId?: string }) =>
        ask<CircleSession>(`${pathOf`sessions/${userId}`}?type=create`, { body: login, isLogin: true }),
    /** Moves the session to the user's other account. */
    switchAccount: () => send('sessions/?type=switch', { body: {}, isLogin: true }),

    getTopics: (last: string) => topics('topics', { type: 'general', topicId: last }),
    getTopicsByAccountName: (last: string) => topics('topics', { type: 'my', topicId: last }),
    getTopicsByAccountId: (accountId: string, last: string) =>
        topics('topics', { type: 'account', accountId, topicId: last }),
    getHotTopics: () => topics('topics/', { type: 'hot' }),
    getTopicById: async (id: string) => whole(await send<CircleTopic>(pathOf`topics/${id}`)),
    publishTopic: async (topic: NewTopic) => whole(await post<CircleTopic>('topics/', topic)),
    removeTopic: (id: string) => post(pathOf`topics/${id}`),

    /** Likes, or takes the like back. */
    favorTopic: (account: string, id: string) => sign(account, pathOf`topics/${id}/favors`),
    replyTopic: (account: string, topic: string, content: string) =>
        sign<NewReply>(account, pathOf`topics/${topic}/replies`, { content }),
    replyTopicToSomeone: (account: string, topic: string, answered: string, content: string) =>
        sign<NewReply>(account, `${pathOf`topics/${topic}/replies/${answered}`}?type=create`, { content }),
    delReply: (topic: string, id: string) => post(`${pathOf`topics/${topic}/replies/${id}`}?type=remove`),

    getNewMsgCount: () => send<UnreadSummary>('messages/unread/amount'),
    msgUnreaded: (last: string) => messages('messages/unread', last),
    getAllmsg: (last: string) => messages('messages/readed', last),
    deleteMsg: () => post('messages?type=username'),

    getUserInfoByAid: (id: string) => send<CircleAccount>(pathOf`accounts/${id}`),
    getUserInfoByUserId: (userId: string, token: string, orgId?: string) =>
        send<CircleAccount>(pathOf`accounts/master/${userId}`, { query: { token, orgId } }),
    addMajia: (profile: AliasProfile) => post<CircleAccount>('accounts/majia', profile),
    setMajia: (id: string, profile: AliasProfile) => post(pathOf`accounts/majia/${id}`, profile),
    setHeaderBg: ({ _id, isMajia }: CircleAccount, homePageBackground: string) =>
        post<CircleAccount>(pathOf`accounts/${isMajia ? 'majia' : 'master'}/${_id}`, { homePageBackground }),
    getRecommendPic: async (token: string) =>
        ((await send<RecommendedPicture[] | null>('background', { query: { token } })) ?? []).filter(Boolean)
};
