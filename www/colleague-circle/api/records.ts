/** The records of the circle's server. */

export interface CircleAccount {
    _id: string;
    username: string;
    nickname: string;
    /** Some replies name the field so. */
    nickName?: string;
    /** An address. */
    avatar: string;
    introduction: string;
    /** The address of the cover picture, may be empty. */
    homePageBackground: string;
    /** The alias, under which its owner stays unknown. */
    isMajia: boolean;
    isUsedLastTime?: boolean;
    userId?: string;
    domainId?: string;
    /** Kept on the phone only: the media id of the picture, which a change sends again. */
    avatarLocal?: string;
}

export type Person = Pick<CircleAccount, '_id' | 'nickname' | 'avatar'>;

export interface CircleSession {
    token: string;
    accounts: CircleAccount[];
    /** The user may have an alias. */
    isMajiaEnable: boolean;
}

export interface TopicPicture {
    /** Sent as a media id, read as an address. */
    mediaId: string;
    width: number | null;
    height: number | null;
}

export interface Quote {
    text: string;
    /** False for one that is no address. */
    url: string | false;
    icon: string;
    summary: string;
}

export type TopicContent =
    | { kind: 'textImg'; textImg: { text: string; imgs: TopicPicture[] } }
    | { kind: 'quote'; quote: Quote }
    | { kind: 'text'; text: string };

export interface RemindTarget {
    _id?: string;
    username: string;
    nickname: string;
}

export interface TopicReply {
    _id: string;
    kind: 'comment' | 'reply';
    content: string;
    date: string;
    replier: Person;
    beReplier?: Person;
}

/** What the server tells of a comment that it just took: its people by their ids alone. */
export interface NewReply extends Pick<TopicReply, '_id' | 'content' | 'date'> {
    replier: string;
    beReplier?: string;
}

export interface CircleTopic {
    _id: string;
    owner: Person & { username: string };
    username: string;
    content: TopicContent;
    remindWho: RemindTarget[];
    date: string;
    favors: { favorer: Person }[];
    /** As they were written, the oldest first. */
    replies: TopicReply[];
}

/** A post on its way to the server. */
export interface NewTopic extends Pick<CircleTopic, 'content' | 'remindWho'> {
    /** It goes out under the alias. */
    useMajia: boolean;
}

export interface CircleMessage {
    _id: string;
    topicId: string;
    kind: 'comment' | 'reply' | 'mention' | 'favor';
    producer?: { nickname: string; avatar: string };
    producerContent?: string;
    /** One of the three; nothing for a post that is gone. */
    topicContent?: { text?: string; img?: string; icon?: string } | null;
    date: string;
}

export interface UnreadSummary {
    numberOfUnread: number;
    messages: CircleMessage[];
}

export interface RecommendedPicture {
    mediaId: string;
    url: string;
}

export const CircleStatus = {
    SUCCESS: 'ok',
    ALIAS_EXISTS: 3004,
    TOPIC_NOT_EXIST: 50009,
    REPLY_NOT_EXIST: 50012
} as const;
