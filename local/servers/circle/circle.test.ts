/*
 * Runs the circle through whole requests against servers built in the process, so that signature,
 * session, rules and the shape of the answers are tested together. Each test builds its servers
 * with `start` and signs people in by name; `signIn` returns a caller bound to the new session's
 * token. Within a test the steps build on one another: later expectations count notices, likes and
 * posts that earlier calls left behind, so the order of the calls matters.
 */
import { createHash } from 'node:crypto';
import type { FastifyInstance } from 'fastify';
import { expect, test } from 'vitest';

import settings from '../../../www/colleague-circle/settings.json';
import { buildServers } from '../main';
import { ORGANIZATION, type Person } from '../people';
import { client } from '../testClient';

const TYPE = 'application/json; charset=utf-8';

/** Sends as the circle's page does: signed, and with the type of a body even where there is none. */
const caller =
    (app: FastifyInstance, token = '') =>
    async (method: 'GET' | 'POST', path: string, body?: object) => {
        // Without a body the payload is the empty string, and the signature is then made over path
        // and phrase alone.
        const payload = body ? JSON.stringify(body) : '';
        // The query belongs to the signed path, and the server hashes the raw body, so the very
        // string that is sent has to be hashed here.
        const signature = createHash('sha256').update(`${payload}/${path}${settings.signingPhrase}`).digest('hex');
        const headers = { 'content-type': TYPE, 'expire-day': signature, authorization: `Bearer ${token}` };
        const reply = await app.inject({ method, url: `/circle-server/${path}`, headers, payload });

        return { ...reply.json(), http: reply.statusCode };
    };

function start() {
    const { app } = buildServers({ dist: '.' });

    // The first call has no token, since the session starts with its answer; the returned `call`
    // carries the token of that session. For `anna` the user is `u-anna` and the host's token
    // `token-anna`.
    async function signIn(name: string) {
        const login = { token: `token-${name}`, domainId: 'quorvane' };
        const { results } = await caller(app)('POST', `sessions/u-${name}?type=create`, login);

        return { accounts: results.accounts, call: caller(app, results.token) };
    }

    return { app, signIn };
}

const content = { kind: 'text', text: 'Lunch?' };

test('the circle opens to somebody new once they are a colleague', async () => {
    const { app } = start();
    const enter = () => caller(app)('POST', 'sessions/u-kofi', { token: 'token-kofi' });
    const kofi = async () =>
        (await app.inject('/control/people')).json().find(({ name }: Person) => /^Kofi/.test(name));
    const asBen = client(app, '/api', { 'x-qv-token': 'token-ben' });
    const path = `/admin/organizations/${ORGANIZATION}/applications`;

    // He is no colleague yet, so signing in is refused, and a refusal has no `results`.
    expect((await enter()).results).toBeUndefined();
    expect(await kofi()).toMatchObject({ organizations: [] });
    const { records } = (await asBen('GET', `${path}?status=APPLYING&limit=50`)).result;
    const { id } = records.find(({ addresser }: { addresser: Person }) => addresser.user_id === 'u-kofi');

    await asBen('POST', path, { applications: [id], ops: 'APPROVE' });
    expect(await kofi()).toMatchObject({ organizations: [ORGANIZATION] });
    expect((await enter()).results.accounts).toHaveLength(1);
});

test('a post is written, liked, discussed and deleted, and its author hears of it', async () => {
    const { signIn } = start();
    const { call: anna } = await signIn('anna');
    const { call: emil, accounts } = await signIn('emil');

    // Empties Anna's notices, so that the counts below come from this test alone.
    await anna('POST', 'messages?type=username');
    const remindWho = [{ username: 'u-emil', nickname: 'Emil' }];
    const { _id } = (await anna('POST', 'topics/', { useMajia: false, content, remindWho })).results;
    const topic = async () => (await anna('GET', `topics/${_id}`)).results;

    expect((await emil('GET', 'topics?type=general&topicId=')).results[0]).toMatchObject({ _id, username: 'u-anna' });
    await emil('POST', `topics/${_id}/favors`);
    expect((await topic()).favors).toMatchObject([{ favorer: { _id: accounts[0]._id } }]);
    // A second like takes the first back but leaves its notice, which is why the unread list below
    // still has a `favor`.
    await emil('POST', `topics/${_id}/favors`);
    const comment = (await emil('POST', `topics/${_id}/replies`, { content: '<好>' })).results;

    expect(comment).toMatchObject({ content: '<好>', replier: accounts[0]._id });
    await anna('POST', `topics/${_id}/replies/${comment._id}?type=create`, { content: '12:00' });
    expect(await topic()).toMatchObject({
        favors: [],
        replies: [{ kind: 'comment' }, { kind: 'reply', beReplier: { username: 'u-emil' } }]
    });

    // Two for Anna: Emil's like and his comment. Her own answer gives a notice to Emil, not to
    // her.
    expect((await anna('GET', 'messages/unread/amount')).results.numberOfUnread).toBe(2);
    expect((await anna('GET', 'messages/unread?id=')).results).toMatchObject([
        { kind: 'comment', producerContent: '<好>', topicId: _id, topicContent: { text: 'Lunch?' } },
        { kind: 'favor' }
    ]);
    expect((await anna('GET', 'messages/unread/amount')).results.numberOfUnread).toBe(0);
    expect((await anna('GET', 'messages/readed?id=')).results).toHaveLength(2);
    expect((await emil('GET', 'messages/unread?id=')).results[0]).toMatchObject({ kind: 'reply' });

    // Emil may not delete Anna's post, nor may Anna delete Emil's comment, though it stands under
    // her post.
    expect((await emil('POST', `topics/${_id}`)).status).toBe(40003);
    expect((await anna('POST', `topics/${_id}/replies/${comment._id}?type=remove`)).status).toBe(40003);
    await emil('POST', `topics/${_id}/replies/${comment._id}?type=remove`);
    expect((await anna('POST', `topics/${_id}/replies/${comment._id}?type=create`, { content: 'x' })).status).toBe(
        50012
    );
    expect((await anna('POST', `topics/${_id}`)).status).toBe('ok');
    expect((await emil('POST', `topics/${_id}/favors`)).status).toBe(50009);
});

test('an alias acts only after the switch, and nobody else learns whose it is', async () => {
    const { signIn } = start();
    const { call: emil } = await signIn('emil');
    const { call: anna } = await signIn('anna');
    const alias = { avatar: 'avatar-Fox', introduction: '', nickname: 'Fox' };

    expect((await emil('POST', 'sessions/?type=switch')).status).toBe(40000);
    // The test expects an account called Night owl to be there from the start, so that the name is
    // taken.
    expect((await emil('POST', 'accounts/majia', { ...alias, nickname: 'Night owl' })).status).toBe(3004);
    const { _id } = (await emil('POST', 'accounts/majia', alias)).results;
    const { results: topic } = await emil('POST', 'topics/', { useMajia: true, content, remindWho: [] });

    // The author sees his own username on the post of his alias; for others the id of the alias
    // stands there. Searching the whole answer as a string finds the name in whatever field it
    // might appear.
    expect(topic.username).toBe('u-emil');
    expect(JSON.stringify((await anna('GET', `topics/${topic._id}`)).results)).not.toContain('u-emil');
    expect(JSON.stringify((await anna('GET', `accounts/${_id}`)).results)).not.toContain('u-emil');
    await emil('POST', 'sessions/?type=switch');
    await emil('POST', `topics/${topic._id}/favors`);
    expect((await anna('GET', `topics/${topic._id}`)).results.favors).toMatchObject([{ favorer: { _id } }]);
    // The main account comes first, then the alias, and a new session starts with the one last
    // used.
    expect((await signIn('emil')).accounts.map((account: any) => account.isUsedLastTime)).toEqual([false, true]);
});

test('the feed comes in pages, each post once, also when the last one read is deleted', async () => {
    const { signIn } = start();
    const { call } = await signIn('anna');
    const seen: string[] = [];
    let page: { _id: string; username: string }[];

    // Reads ten posts at a time with the last id as cursor, and deletes that post as its author
    // before the next request, so that each further page starts from a cursor that is gone. A page
    // with fewer than ten ends the loop.
    do {
        page = (await call('GET', `topics?type=general&topicId=${seen.at(-1) ?? ''}`)).results;
        seen.push(...page.map(({ _id }) => _id));
        if (page.length) {
            // `u-ben` becomes `ben`, the name that `signIn` takes. This needs a main account at
            // the end of the page, because somebody else's alias has its id as `username`.
            const author = await signIn(page.at(-1)!.username.slice(2));

            await author.call('POST', `topics/${seen.at(-1)}`);
        }
    } while (page.length === 10);
    // More than twenty posts means at least three pages, so a deleted cursor was used twice or
    // more.
    expect(seen.length).toBeGreaterThan(20);
    expect(new Set(seen).size).toBe(seen.length);
});

test('what is not signed, or has no session, is turned away', async () => {
    const { app, signIn } = start();
    const unsigned = await app.inject({ method: 'GET', url: '/circle-server/topics?type=general&topicId=' });

    await signIn('anna');
    expect(unsigned.statusCode).toBe(401);
    expect((await caller(app, 'old')('GET', 'topics?type=general&topicId=')).http).toBe(401);
    // Anna's token is known, but it does not belong to Ben.
    expect((await caller(app)('POST', 'sessions/u-ben?type=create', { token: 'token-anna' })).status).toBe(40003);
});
