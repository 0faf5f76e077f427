/*
 * Keeps the circle's posts, comments, likes, accounts and notices in memory and decides who may
 * change what, refusing with a `Refusal` that carries a `CircleStatus`. Publishing, liking and
 * commenting call `tell`, which files a notice under the username of whoever it concerns; the list
 * methods read these notices from there. Posts, comments and notices point to the same objects
 * that `accounts` holds, so an edited name shows in old posts as well. A main account and its
 * alias share one `username`, which is what the rights are checked against.
 */
import { randomUUID } from 'node:crypto';

import { Refusal, records, text } from '../answer';
import type { Context } from '../context';
import {
    type Account,
    CircleStatus,
    type Content,
    type Message,
    type Picture,
    type Reply,
    type Topic
} from './records';

type Fields = Record<string, unknown>;

const PAGE = 10;
const newId = () => randomUUID().replaceAll('-', '');

/**
 * Throws instead of returning false, so callers put it before the first change they make.
 * TypeScript does not narrow types through it, hence the `person!` in `master`.
 */
function required(fits: boolean, message: string) {
    if (!fits) {
        throw new Refusal(CircleStatus.BAD_REQUEST, message);
    }
}

function allowed(fits: boolean, message: string) {
    if (!fits) {
        throw new Refusal(CircleStatus.NOT_ALLOWED, message);
    }
}

/**
 * 640 stays 640, while 0, -5, 1.5 and the string '640' become null.
 */
const size = (value: unknown) => (Number.isInteger(value) && Number(value) > 0 ? Number(value) : null);

/**
 * Rebuilds the post from the fields known for its kind, so that anything else the request sends is
 * dropped. A missing value has no kind and ends in the default case.
 */
function readContent(value: unknown): Content {
    const { kind, text: plain, textImg, quote } = (value ?? {}) as Fields;

    switch (kind) {
        case 'text':
            required(text(plain) !== '', 'The post is empty.');

            return { kind, text: text(plain) };
        case 'textImg': {
            const { text: words, imgs } = (textImg ?? {}) as Fields;
            const pictures = records(imgs).map(
                ({ mediaId, width, height }): Picture => ({
                    mediaId: text(mediaId),
                    width: size(width),
                    height: size(height)
                })
            );

            // The lower bound also matters to the notices, whose digest takes the first picture
            // without looking.
            required(pictures.length >= 1 && pictures.length <= 9, 'A post has one to nine pictures.');
            required(
                pictures.every(({ mediaId }) => mediaId !== ''),
                'A picture was not uploaded.'
            );

            return { kind, textImg: { text: text(words), imgs: pictures } };
        }
        // Without an icon a sentence is stored, and its spaces tell the reader in `index.ts` that
        // it is no picture id. `example.org/a` passes as a link; `example` has no dot and becomes
        // false.
        case 'quote': {
            const { text: words, url, icon, summary } = (quote ?? {}) as Fields;
            const link = text(url).trim();

            return {
                kind,
                quote: {
                    text: text(words),
                    // What can't be an address is kept as such.
                    url: /^\S+$/.test(link) && link.includes('.') ? link : false,
                    icon: text(icon) || "can't find favicon for this site",
                    summary: text(summary) || link
                }
            };
        }
        default:
            throw new Refusal(CircleStatus.BAD_REQUEST, 'There is no such kind of post.');
    }
}

/**
 * Sorts in place, so callers hand over a fresh array. Items of the same millisecond keep their
 * order, which leaves a new one in front when it was put there.
 */
const newestFirst = <T extends { date: string }>(list: T[]) =>
    list.sort((one, other) => Date.parse(other.date) - Date.parse(one.date));

/** The page of a list, newest first, that follows the item with the id `last`. */
function pageAfter<T extends { _id: string }>(list: T[], last: unknown) {
    // 0 stands for the beginning and also for an id that was not found (-1 + 1); the next step
    // tells them apart by `last`. An id found at index 9 gives 10, the first item of the second
    // page.
    const start = last ? list.findIndex(({ _id }) => _id === last) + 1 : 0;

    // A cursor that is gone continues nowhere; the list as a whole would come a second time.
    return last && !start ? [] : list.slice(start, start + PAGE);
}

/** The posts of all colleagues, with what they say about them. */
export class Circle {
    /** Newest first. */
    topics: Topic[] = [];
    readonly accounts: Account[] = [];
    /** When the deleted posts were written. */
    private readonly gone = new Map<unknown, string>();
    /**
     * Kept by username, so a person's main account and alias share one list, newest first.
     */
    private readonly messages = new Map<string, Message[]>();

    constructor(private readonly context: Context) {}

    /** Everybody has a main account from the first time that somebody asks for it. */
    master(userId: string): Account {
        const known = this.accounts.find(({ username, isMajia }) => username === userId && !isMajia);
        const person = this.context.people.find(({ user_id }) => user_id === userId);

        if (known) {
            return known;
        }
        required(person !== undefined, 'There is no such user.');
        const { name, avatar, domain_id } = person!;

        return this.addAccount({ username: userId, nickname: name, avatar, domainId: domain_id, isMajia: false });
    }

    alias(userId: string) {
        return this.accounts.find(({ username, isMajia }) => username === userId && isMajia);
    }

    /**
     * The given fields come last and so replace the defaults, even where one is given as
     * undefined.
     */
    addAccount(account: Partial<Account> & Pick<Account, 'username' | 'nickname' | 'avatar'>): Account {
        const full = {
            _id: newId(),
            introduction: '',
            homePageBackground: '',
            isMajia: false,
            domainId: '',
            ...account
        };

        this.accounts.push(full);

        return full;
    }

    account(id: unknown) {
        const account = this.accounts.find(({ _id }) => _id === id);

        if (!account) {
            throw new Refusal(CircleStatus.BAD_REQUEST, 'There is no such account.');
        }

        return account;
    }

    createAlias(userId: string, fields: Fields) {
        required(!this.alias(userId), 'There is an alias already.');

        return this.addAccount({ ...this.readAlias(fields), username: userId, isMajia: true });
    }

    /**
     * A background in the request decides the case: it alone is stored, on either kind of account,
     * and other fields are ignored. Without one, name, picture and introduction are replaced,
     * which is refused for a main account.
     */
    editAccount(userId: string, id: unknown, fields: Fields) {
        const account = this.account(id);

        allowed(account.username === userId, 'This is the account of somebody else.');
        if (text(fields.homePageBackground)) {
            account.homePageBackground = text(fields.homePageBackground);
        } else {
            allowed(account.isMajia, 'Only an alias can be edited.');
            Object.assign(account, this.readAlias(fields, account));
        }

        return account;
    }

    /**
     * `self` is the account being edited, which may keep its own name. On creation it is
     * undefined, so the names of all accounts count, main ones too. 'Fox ' is trimmed and collides
     * with 'Fox'; 'fox' does not.
     */
    private readAlias({ avatar, introduction, nickname }: Fields, self?: Account) {
        const name = text(nickname).trim();

        required(name !== '' && text(avatar) !== '', 'An alias needs a name and a picture.');
        if (this.accounts.some(account => account !== self && account.nickname === name)) {
            throw new Refusal(CircleStatus.NAME_TAKEN, 'The name is taken.');
        }

        return { avatar: text(avatar), introduction: text(introduction), nickname: name };
    }

    topic(id: unknown) {
        const topic = this.topics.find(({ _id }) => _id === id);

        if (!topic) {
            throw new Refusal(CircleStatus.TOPIC_GONE, 'The post was deleted.');
        }

        return topic;
    }

    page(last: unknown, fits: (topic: Topic) => boolean = () => true) {
        const list = this.topics.filter(fits);
        // Set if the cursor was deleted. The dates are compared as strings, which follows time as
        // long as they have the form of `toISOString`.
        const written = this.gone.get(last);

        // Whoever read as far as a post that was deleted since reads on below it.
        return written ? list.filter(({ date }) => date < written).slice(0, PAGE) : pageAfter(list, last);
    }

    hot() {
        // A comment weighs as much as two likes: one like and two comments make 5, which is not
        // enough; two likes and two comments make 6 and count as hot.
        const heat = ({ favors, replies }: Topic) => favors.length + 2 * replies.length;

        // `filter` makes a new array, so the sort does not disturb the order of `topics`.
        return this.topics
            .filter(topic => heat(topic) > 5)
            .sort((one, other) => heat(other) - heat(one))
            .slice(0, 20);
    }

    /**
     * Content and reminded people are read before anything is listed, so a bad request leaves no
     * post and no notice. One unknown name among the first ten refuses the whole post.
     */
    publish(owner: Account, { content, remindWho }: Fields, date = new Date().toISOString()) {
        const people = records(remindWho).slice(0, 10);
        const topic: Topic = {
            _id: newId(),
            owner,
            content: readContent(content),
            remindWho: people.map(({ username }) => this.master(text(username))),
            date,
            favors: [],
            replies: []
        };

        // The date can be given and may lie in the past, so putting the post in front is not
        // enough.
        this.topics = newestFirst([topic, ...this.topics]);
        for (const account of topic.remindWho) {
            this.tell(account, topic, 'mention', owner, '', date);
        }

        return topic;
    }

    /**
     * The username is compared, so the author can delete from either account. The date is kept
     * because `page` needs it for readers whose cursor was this post.
     */
    remove(userId: string, id: unknown) {
        const topic = this.topic(id);

        allowed(topic.owner.username === userId, 'Only the author deletes a post.');
        this.topics = this.topics.filter(each => each !== topic);
        this.gone.set(topic._id, topic.date);
    }

    /** Likes a post, or takes the like back. */
    favor(account: Account, id: unknown) {
        const topic = this.topic(id);

        // Main account and alias are different objects, so each can like the post once. Taking a
        // like back does not withdraw its notice.
        if (topic.favors.includes(account)) {
            topic.favors = topic.favors.filter(each => each !== account);
        } else {
            topic.favors.push(account);
            this.tell(topic.owner, topic, 'favor', account);
        }
    }

    reply(replier: Account, id: unknown, content: unknown, answered?: unknown, date = new Date().toISOString()) {
        const topic = this.topic(id);
        const before = answered === undefined ? undefined : this.comment(topic, answered);

        required(text(content).trim() !== '', 'The comment is empty.');
        const reply: Reply = {
            _id: newId(),
            kind: before ? 'reply' : 'comment',
            content: text(content),
            date,
            replier,
            beReplier: before?.replier
        };

        topic.replies.push(reply);
        this.tell(topic.owner, topic, 'comment', replier, reply.content, date);
        // The author was dealt with just above, so an answer to his own comment does not give him
        // a second notice.
        if (before && before.replier.username !== topic.owner.username) {
            this.tell(before.replier, topic, 'reply', replier, reply.content, date);
        }

        return reply;
    }

    /**
     * Answers to the removed comment stay; they hold the account they answer, not the comment.
     */
    removeReply(userId: string, topicId: unknown, id: unknown) {
        const topic = this.topic(topicId);
        const reply = this.comment(topic, id);

        allowed(reply.replier.username === userId, 'Only the author deletes a comment.');
        topic.replies = topic.replies.filter(each => each !== reply);
    }

    private comment({ replies }: Topic, id: unknown) {
        const reply = replies.find(({ _id }) => _id === id);

        if (!reply) {
            throw new Refusal(CircleStatus.COMMENT_GONE, 'The comment was deleted.');
        }

        return reply;
    }

    private tell(
        { username }: Account,
        topic: Topic,
        kind: Message['kind'],
        producer: Account,
        producerContent = '',
        date = new Date().toISOString()
    ) {
        // Usernames are compared, so nobody hears of what he does himself, not even through his
        // alias.
        if (username !== producer.username) {
            const message = { _id: newId(), topic, kind, producer, producerContent, date, unread: true };

            this.messages.set(username, newestFirst([message, ...this.messagesOf(username)]));
        }
    }

    private messagesOf(userId: string) {
        return this.messages.get(userId) ?? [];
    }

    unread(userId: string) {
        return this.messagesOf(userId).filter(({ unread }) => unread);
    }

    /** What was listed counts as read from then on. */
    listUnread(userId: string, last: unknown) {
        const all = this.messagesOf(userId);
        // The position is sought in the whole list, because the last page is read by now and would
        // be missing among the unread. With 12 notices, all unread, the first call gives 10; the
        // second starts at index 10 and gives 2. An unknown id starts at the top, where the read
        // ones drop out.
        const start = last ? all.findIndex(({ _id }) => _id === last) + 1 : 0;
        const page = all
            .slice(start)
            .filter(({ unread }) => unread)
            .slice(0, PAGE);

        for (const message of page) {
            message.unread = false;
        }

        return page;
    }

    listRead(userId: string, last: unknown) {
        // The cursor stays in even if it is still unread, otherwise `pageAfter` would not find it
        // and would give an empty page.
        const read = this.messagesOf(userId).filter(({ unread, _id }) => !unread || _id === last);

        return pageAfter(read, last);
    }

    /**
     * Spares the newest `keep` notices: with five notices and `keep` 2, the three oldest are
     * marked.
     */
    readAll(userId: string, keep = 0) {
        for (const message of this.messagesOf(userId).slice(keep)) {
            message.unread = false;
        }
    }

    clearMessages(userId: string) {
        this.messages.delete(userId);
    }
}
