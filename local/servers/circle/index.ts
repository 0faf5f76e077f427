/*
 * Serves the circle over HTTP: it finds out who asks, hands the request to `Circle` and turns the
 * records that come back into what this user may see. The signature of a JSON body is checked
 * while it is parsed, that of a GET in a hook; then `visitOf` finds the session by its token and
 * picks the account in use, and `reader` copies the result without the usernames behind other
 * people's aliases. Signing in has to come first, as it creates the session. The two `/control`
 * routes stand outside the prefix but work on the same `Circle`.
 */
import { createHash, randomUUID } from 'node:crypto';
import type { FastifyInstance, FastifyRequest } from 'fastify';

import settings from '../../../www/colleague-circle/settings.json';
import { answerIn, bodyOf, count, type Manner, Refusal, text } from '../answer';
import { type Context, tokenOf } from '../context';
import { Circle } from './circle';
import { type Account, CircleStatus, type Message, type Reply, type Topic } from './records';
import { COVERS, seedCircle, seedMany } from './seed';

/**
 * An operation that returns nothing answers with `results: null`, since JSON would drop undefined;
 * a refusal has a status and a message but no `results`.
 */
const manner: Manner = {
    done: (results = null) => ({ status: 'ok', results }),
    refused: (status, message) => ({ status, message }),
    badRequest: CircleStatus.BAD_REQUEST
};

const PREFIX = '/circle-server';

/**
 * The map of sessions and each visit hold the same object, so a switch changes it for the requests
 * that follow.
 */
interface Session {
    userId: string;
    /** Acts as the alias. */
    hidden: boolean;
}

const escapeText = (words: string) => words.replace(/</g, '&lt;').replace(/>/g, '&gt;').replace(/"/g, '&quot;');

/** Gives the records of the circle as one user may see them. */
function reader(request: FastifyRequest, userId: string) {
    // An id such as `avatar-Fox` becomes an absolute address on the host that was asked; an empty
    // id and full web addresses stay as they are.
    const picture = (id: string) =>
        id && !/^https?:/.test(id) ? `${request.protocol}://${request.host}/api/medias/images/${id}` : id;
    /** Words stand where a site has none. */
    const icon = (name: string) => (name.includes(' ') ? name : picture(name));
    // Who is behind an alias is known to its owner alone.
    const nameOf = ({ username, isMajia, _id }: Account) => (isMajia && username !== userId ? _id : username);
    const person = (account: Account) => ({
        _id: account._id,
        username: nameOf(account),
        nickname: account.nickname,
        avatar: picture(account.avatar)
    });
    // The order counts: `each` brings the real username, and `person` has to overwrite it after
    // that, or an alias would give its owner away.
    const account = (each: Account) => ({
        ...each,
        ...person(each),
        userId: nameOf(each),
        homePageBackground: picture(each.homePageBackground)
    });

    // Makes copies, as the stored post has to keep the bare picture ids for the next reader.
    function contentOf({ content }: Topic) {
        switch (content.kind) {
            case 'textImg': {
                const { text: words, imgs } = content.textImg;

                return {
                    ...content,
                    textImg: { text: words, imgs: imgs.map(each => ({ ...each, mediaId: picture(each.mediaId) })) }
                };
            }
            case 'quote':
                return { ...content, quote: { ...content.quote, icon: icon(content.quote.icon) } };
            default:
                return content;
        }
    }

    // `owner` is taken out of the rest and each account goes through `person`, because a raw one
    // would carry the username behind an alias.
    function topic(each: Topic) {
        const { owner, favors, replies, remindWho, ...rest } = each;

        return {
            ...rest,
            owner: person(owner),
            username: nameOf(owner),
            content: contentOf(each),
            remindWho: remindWho.map(person),
            favors: favors.map(account => ({ favorer: person(account) })),
            replies: replies.map(reply => ({
                ...reply,
                replier: person(reply.replier),
                beReplier: reply.beReplier && person(reply.beReplier)
            }))
        };
    }

    function digest({ content }: Topic) {
        switch (content.kind) {
            case 'textImg':
                return { img: picture(content.textImg.imgs[0].mediaId) };
            case 'quote':
                return { icon: icon(content.quote.icon) };
            default:
                return { text: escapeText(content.text) };
        }
    }

    // `unread` is left out of the answer, and the producer goes out with nickname and picture but
    // no id.
    const message = ({ topic: about, producer, unread: _, ...rest }: Message) => ({
        ...rest,
        topicId: about._id,
        producer: { nickname: producer.nickname, avatar: picture(producer.avatar) },
        topicContent: digest(about)
    });

    /** A new comment names its people by their ids alone. */
    const newReply = ({ replier, beReplier, ...rest }: Reply) => ({
        ...rest,
        replier: replier._id,
        beReplier: beReplier?._id
    });

    return { account, topic, message, newReply, picture };
}

type Ask = FastifyRequest<{ Params: Record<string, string>; Querystring: Record<string, unknown> }>;

/**
 * `userId` is the person and decides what may be deleted or edited; `self` is the account under
 * which likes and comments appear.
 */
interface Visit {
    userId: string;
    session: Session;
    /** The account in use. */
    self: Account;
    read: ReturnType<typeof reader>;
}

/** The posts of colleagues. Each request is signed, and carries the token of a session that the host's token opened. */
export function register(app: FastifyInstance, context: Context, isColleague: (userId: string) => boolean) {
    const circle = new Circle(context);
    const sessions = new Map<string, Session>();
    // Outlives the single session, so that the next sign-in starts with the account last used.
    const lastHidden = new Set<string>();

    seedCircle(circle);

    function checkSignature(request: FastifyRequest, body: string) {
        // For `/circle-server/topics/5?type=remove` this is `/topics/5?type=remove`: the query is
        // signed too.
        const path = request.url.slice(PREFIX.length);
        const expected = createHash('sha256').update(`${body}${path}${settings.signingPhrase}`).digest('hex');

        if (request.headers['expire-day'] !== expected) {
            throw new Refusal(CircleStatus.NOT_ALLOWED, 'The signature does not fit the request.', 401);
        }
    }

    // An unknown token finds nobody, and undefined equals no user id. Whether the person is a
    // colleague is asked at each call, so an approval counts from the next sign-in.
    function personOf(token: unknown, userId: string) {
        const person = context.people.find(({ access_token }) => access_token === token);

        if (person?.user_id !== userId) {
            throw new Refusal(CircleStatus.NOT_ALLOWED, 'The access token is not known.');
        }
        if (!isColleague(userId)) {
            throw new Refusal(CircleStatus.NOT_ALLOWED, 'The circle is for colleagues.');
        }

        return person;
    }

    // `hidden` has an effect only while there is an alias; otherwise the main account is used,
    // which `master` creates on first need.
    function visitOf(request: FastifyRequest): Visit {
        const session = sessions.get(tokenOf(request) ?? '');

        if (!session) {
            throw new Refusal(CircleStatus.NOT_ALLOWED, 'Nobody is signed in.', 401);
        }
        const { userId, hidden } = session;

        return {
            userId,
            session,
            self: (hidden && circle.alias(userId)) || circle.master(userId),
            read: reader(request, userId)
        };
    }

    // Fastify keeps parsers and hooks inside the plugin they are registered in, so the signature
    // rules do not reach the `/control` routes below.
    app.register(
        async server => {
            const answer = answerIn(server, manner);
            // Looks up the session before the operation runs. Signing in uses `answer` directly,
            // as there is no session yet.
            const add = (method: 'GET' | 'POST', path: string, operation: (visit: Visit, request: Ask) => unknown) =>
                answer(method, path, request => operation(visitOf(request), request));

            // Many requests have the type of a body without having one.
            server.removeContentTypeParser('application/json');
            // The body comes as a string, because the signature covers its exact text; JSON
            // written anew could differ in spacing. An empty body counts as an empty object.
            server.addContentTypeParser('application/json', { parseAs: 'string' }, (request, body, done) => {
                try {
                    checkSignature(request, String(body));
                    done(null, body ? JSON.parse(String(body)) : {});
                } catch (error) {
                    done(error as Error);
                }
            });
            // A GET, or a request without a content type, does not pass the parser above, so its
            // signature is checked here, over an empty body.
            server.addHook('preValidation', async request => {
                if (request.method === 'GET' || !request.headers['content-type']) {
                    checkSignature(request, '');
                }
            });

            answer('POST', '/sessions/:userId', (request, reply) => {
                const { userId } = request.params;
                const { token } = bodyOf(request);
                const session = { userId, hidden: lastHidden.has(userId) };
                const key = randomUUID();

                // Throws for a token that does not fit, so it has to stand before the session is
                // stored.
                personOf(token, userId);
                sessions.set(key, session);
                reply.header('whqtxkacwv', `circle.sid=${randomUUID()}`);
                const { account } = reader(request, userId);
                const accounts = [circle.master(userId), circle.alias(userId)].filter(each => each !== undefined);

                // A single account is marked as last used in any case. With two, `hidden` decides:
                // if it is true, the main account gets false and the alias true.
                return {
                    token: key,
                    accounts: accounts.map(each => ({
                        ...account(each),
                        isUsedLastTime: accounts.length === 1 || each.isMajia === session.hidden
                    })),
                    isMajiaEnable: true
                };
            });
            add('POST', '/sessions/', ({ userId, session }) => {
                if (!circle.alias(userId)) {
                    throw new Refusal(CircleStatus.BAD_REQUEST, 'There is no other account.');
                }
                // `session` changes this sign-in, `lastHidden` the next one.
                session.hidden = !session.hidden;
                session.hidden ? lastHidden.add(userId) : lastHidden.delete(userId);
            });

            // `my` compares usernames and so includes the posts of one's alias, `account` keeps to
            // a single account, and any other type, such as `general`, lets everything through.
            add('GET', '/topics', ({ userId, read }, { query }) => {
                const { type, topicId, accountId } = query;

                return circle
                    .page(topicId, ({ owner }) =>
                        type === 'my' ? owner.username === userId : type === 'account' ? owner._id === accountId : true
                    )
                    .map(read.topic);
            });
            // The trailing slash makes this a route of its own, the hot posts instead of the feed;
            // a server set to ignore trailing slashes would make the two collide.
            add('GET', '/topics/', ({ read }) => circle.hot().map(read.topic));
            add('GET', '/topics/:id', ({ read }, { params }) => read.topic(circle.topic(params.id)));
            add('POST', '/topics/', ({ userId, read }, request) => {
                const body = bodyOf(request);
                // The request chooses the account here, not the session, so an alias can post
                // before any switch.
                const owner = body.useMajia ? circle.alias(userId) : circle.master(userId);

                if (!owner) {
                    throw new Refusal(CircleStatus.BAD_REQUEST, 'There is no alias.');
                }

                return read.topic(circle.publish(owner, body));
            });
            add('POST', '/topics/:id', ({ userId }, { params }) => circle.remove(userId, params.id));
            add('POST', '/topics/:id/favors', ({ self }, { params }) => circle.favor(self, params.id));
            add('POST', '/topics/:id/replies', ({ self, read }, request) =>
                read.newReply(circle.reply(self, request.params.id, bodyOf(request).content))
            );
            // Any `type` other than `remove`, or none, writes an answer. Removing goes by the
            // person, answering by the account in use.
            add('POST', '/topics/:id/replies/:reply', ({ userId, self, read }, request) => {
                const { id, reply } = request.params;

                return request.query.type === 'remove'
                    ? circle.removeReply(userId, id, reply)
                    : read.newReply(circle.reply(self, id, bodyOf(request).content, reply));
            });

            // Counts all unread notices but sends at most ten, and leaves them unread; the next
            // route marks what it lists.
            add('GET', '/messages/unread/amount', ({ userId, read }) => {
                const unread = circle.unread(userId);

                return { numberOfUnread: unread.length, messages: unread.slice(0, 10).map(read.message) };
            });
            add('GET', '/messages/unread', ({ userId, read }, { query }) =>
                circle.listUnread(userId, query.id).map(read.message)
            );
            add('GET', '/messages/readed', ({ userId, read }, { query }) =>
                circle.listRead(userId, query.id).map(read.message)
            );
            add('POST', '/messages', ({ userId }) => circle.clearMessages(userId));

            add('GET', '/accounts/:id', ({ read }, { params }) => read.account(circle.account(params.id)));
            // The token must be the visitor's own, while the account asked for can be that of
            // another person.
            add('GET', '/accounts/master/:userId', ({ userId, read }, { params, query }) => {
                personOf(query.token, userId);

                return read.account(circle.master(params.userId));
            });
            add('POST', '/accounts/majia', ({ userId, read }, request) =>
                read.account(circle.createAlias(userId, bodyOf(request)))
            );
            // Both paths lead to the same edit; `editAccount` goes by the account, not the path,
            // to see what may change.
            for (const kind of ['majia', 'master']) {
                add('POST', `/accounts/${kind}/:id`, ({ userId, read }, request) =>
                    read.account(circle.editAccount(userId, request.params.id, bodyOf(request)))
                );
            }
            add('GET', '/background', ({ userId, read }, { query }) => {
                personOf(query.token, userId);

                return COVERS.map(mediaId => ({ mediaId, url: read.picture(mediaId) }));
            });
        },
        { prefix: PREFIX }
    );

    app.post('/control/topics', request => {
        const { count: wanted } = bodyOf(request);

        return { added: seedMany(circle, Math.min(count(wanted, 500), 5000)) };
    });

    /** Somebody else does something, so that one person can try the notices. */
    app.post('/control/circle-notices', request => {
        const { user_id, count: wanted } = bodyOf(request);
        const userId = text(user_id) || 'u-anna';
        // The newest post of this person under either account, since `topics` is sorted. Without
        // one the loop does not run and the count alone is returned.
        const topic = circle.topics.find(({ owner }) => owner.username === userId);

        for (let number = 1; topic && number <= Math.min(count(wanted, 1), 200); number++) {
            // Nobody is told of his own comments, so Anna writes where Ben is the one to be told.
            circle.reply(circle.master(userId === 'u-ben' ? 'u-anna' : 'u-ben'), topic._id, `No. ${number}`);
        }

        return { unread: circle.unread(userId).length };
    });
}
