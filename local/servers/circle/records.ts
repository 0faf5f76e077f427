/** As the server keeps them. Pictures are media ids here; readers get whole addresses. */

export interface Account {
    _id: string;
    /** The host's id of the person behind it. */
    username: string;
    nickname: string;
    avatar: string;
    introduction: string;
    homePageBackground: string;
    /** The alias under which its owner stays unknown. */
    isMajia: boolean;
    domainId: string;
}

export interface Picture {
    mediaId: string;
    width: number | null;
    height: number | null;
}

export type Content =
    | { kind: 'textImg'; textImg: { text: string; imgs: Picture[] } }
    | { kind: 'quote'; quote: { text: string; url: string | false; icon: string; summary: string } }
    | { kind: 'text'; text: string };

export interface Reply {
    _id: string;
    kind: 'comment' | 'reply';
    content: string;
    date: string;
    replier: Account;
    beReplier?: Account;
}

export interface Topic {
    _id: string;
    owner: Account;
    content: Content;
    /** The main accounts of the people mentioned. */
    remindWho: Account[];
    date: string;
    favors: Account[];
    replies: Reply[];
}

export interface Message {
    _id: string;
    topic: Topic;
    kind: 'comment' | 'reply' | 'mention' | 'favor';
    producer: Account;
    producerContent: string;
    date: string;
    unread: boolean;
}

export const CircleStatus = {
    BAD_REQUEST: 40000,
    NOT_ALLOWED: 40003,
    /** The alias name is taken. */
    NAME_TAKEN: 3004,
    TOPIC_GONE: 50009,
    COMMENT_GONE: 50012
} as const;
