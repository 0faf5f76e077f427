/*
 * Lists, for each light app, the page to open, the selector that marks its content as there, and
 * an `ask` that repeats the app's requests on a plain page. `plainPage` in pages.js pastes `ask`
 * into a script as source text, so it runs in the browser and not in this module. It can use its
 * parameters, what it declares itself and browser globals, but no import or constant from here.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';

import { root } from '../build/paths.js';

/**
 * Read in Node while the module loads, so a missing or malformed file stops the import. The page
 * can't reach this constant, so the Circle entry writes its value into the text of its `ask`.
 */
const { signingPhrase } = JSON.parse(readFileSync(join(root, 'www/colleague-circle/settings.json'), 'utf8'));

/** Each request to the circle's server is signed. */
async function askCircle({ host }, phrase) {
    const [{ colleagueCircleUrl }, { login_token, login_user }] = await Promise.all([
        host('Quorvane_LightApp', 'getConfig', 'colleagueCircleUrl', '_ApiUrl'),
        host('Quorvane_Auth', 'getLoginUserInfo')
    ]);

    // Replaces the `send` that the plain page offers: that one throws on any truthy `status`,
    // while a good reply here carries `ok`. An empty `body` is falsy, so nothing is spread and the
    // request stays a GET.
    async function send(path, token, body = '') {
        // The hash covers body, slash, path with its query, and phrase, in this order. Without a
        // body the text starts at the slash: `/topics?type=general&topicId=`, then the phrase.
        const digest = await crypto.subtle.digest('SHA-256', new TextEncoder().encode(`${body}/${path}${phrase}`));
        // Padding keeps two digits per byte: 10 becomes `0a`, so the 32 bytes always give 64
        // characters.
        const signature = [...new Uint8Array(digest)].map(byte => byte.toString(16).padStart(2, '0')).join('');
        const reply = await fetch(colleagueCircleUrl + path, {
            ...(body && { method: 'POST', body }),
            headers: {
                'Content-Type': 'application/json; charset=utf-8',
                'expire-day': signature,
                Authorization: `Bearer ${token}`
            }
        });
        const { status, results } = await reply.json();

        // Throwing rejects `ask`, and the plain page then reports an error instead of showing its
        // text.
        if (status !== 'ok') {
            throw new Error(`${path} refused`);
        }

        return results;
    }
    // There is no token yet, so this goes out with an empty one. The topics request needs the
    // token from this reply, so the two can't overlap.
    const { token } = await send(
        `sessions/${login_user.user_id}?type=create`,
        '',
        JSON.stringify({ token: login_token.access_token })
    );

    await send('topics?type=general&topicId=', token);
}

/**
 * By what each light app is measured: the first content that its user opens it for, and what a plain page must ask the
 * host and the servers to show the same. `ask` runs in that plain page.
 */
export const lightApps = [
    {
        name: 'Circle until its first post stands',
        page: '/www/colleague-circle/main/index.html',
        content: '.topic',
        ask: `visit => (${askCircle})(visit, ${JSON.stringify(signingPhrase)})`
    },
    {
        name: 'Schedule until its days are marked',
        page: '/www/schedule_fontend/main/index.html?fullscreen=1',
        content: '.day .marks',
        ask: async ({ host, send }) => {
            const [user, { user_ticket }, { scheduleUrl }] = await Promise.all([
                host('Quorvane_Contact', 'getCurrentUserInfo'),
                host('Quorvane_Auth', 'getUserTicket'),
                host('Quorvane_LightApp', 'getConfig', 'scheduleUrl', '_ApiUrl'),
                host('Quorvane_Contact', 'getCurrentEmployeeInfo', { orgCode: '' })
            ]);
            // Year and month in UTC: `2031-04-09T...` gives `2031-04`.
            const month = new Date().toISOString().slice(0, 7);

            // The query waits for the login to succeed; `send` returns nothing, so no value passes
            // between them.
            await send(`${scheduleUrl}/auth/login`, { user: user.username, userTicket: user_ticket });
            await send(`${scheduleUrl}/schedule/query-unc-count/${user.username}/${month}-01/${month}-31`);
        }
    },
    {
        name: 'Organization until its entries stand',
        page: '/www/organization/#/management?orgcode=org-quorvane',
        content: '.org-head + .rows',
        ask: async ({ host, send }) => {
            const [{ login_token }, { _ApiUrl }, { domain_id }] = await Promise.all([
                host('Quorvane_Auth', 'getLoginUserInfo'),
                host('Quorvane_LightApp', 'getConfig', '_AdminUrl', '_ApiUrl', 'encrypt_login'),
                host('Quorvane_DeviceInfo', 'getDeviceInfo')
            ]);

            // None of the three needs another's reply, so the slowest alone sets the time. Paths
            // are joined to `_ApiUrl` without a slash, so it has to end with one.
            await Promise.all([
                send(`${_ApiUrl}organizations/org-quorvane?counting=true&access_token=${login_token.access_token}`),
                send(`${_ApiUrl}domains/${domain_id}/settings`),
                host('Quorvane_PublicClound', 'getAppInfo')
            ]);
        }
    },
    {
        name: 'App store until its first app stands',
        page: '/www/appstore/index.html?userid=u-anna&orgid=org-quorvane',
        content: '.app-item',
        ask: async ({ host, send }) => {
            const [{ login_token }, { _ApiUrl }] = await Promise.all([
                host('Quorvane_Auth', 'getLoginUserInfo'),
                host('Quorvane_LightApp', 'getConfig', '_AdminUrl', '_ApiUrl', 'encrypt_login'),
                host('Quorvane_DeviceInfo', 'getDeviceInfo')
            ]);
            const token = `access_token=${login_token.access_token}`;

            // One after the other, so their times add up, though the second takes nothing from the
            // first.
            await send(`${_ApiUrl}categories?org_id=org-quorvane&${token}`);
            await send(`${_ApiUrl}users/u-anna/apps?org_id=org-quorvane&category_id=&kw=&skip=0&limit=20&${token}`);
        }
    },
    {
        name: 'Feedback until its questions stand',
        page: '/www/complain/index.html#/feedback',
        content: '.categories',
        ask: async ({ host }) => {
            const { _ApiUrl } = await host('Quorvane_LightApp', 'getConfig', '_ApiUrl', '_Environment');

            // A refusal costs as much as an acceptance.
            await host('Quorvane_Config', 'config', { access_key: '', nonce: '', timestamp: '', signature: '' });
            await Promise.all([host('Quorvane_Ploxen', 'getUserInfo'), host('Quorvane_DeviceInfo', 'getDeviceInfo')]);
            // The path begins with a slash, so `new URL` keeps only the origin of `_ApiUrl` and
            // drops any path it has.
            const read = path =>
                host('Quorvane_Network', 'authRequest', {
                    url: new URL(`/feedback-server/v1/external/feedbacks/${path}`, _ApiUrl).href
                });

            await Promise.all([read('question?top_state=1&skip=0&limit=10'), read('question-category')]);
        }
    },
    {
        name: 'Registration until the welcome stands',
        page: '/www/register/#/welcome',
        content: '.welcome',
        ask: async ({ host, send }) => {
            const [{ _ApiUrl }] = await Promise.all([
                host('Quorvane_LightApp', 'getConfig', '_AdminUrl', '_ApiUrl', 'encrypt_login'),
                host('Quorvane_PublicClound', 'getAppInfo'),
                host('Quorvane_DeviceInfo', 'getDeviceInfo')
            ]);
            // Starts only after the three calls above have returned, so it adds a further wait.
            const { login_token } = await host('Quorvane_Auth', 'getLoginUserInfo');

            await send(`${_ApiUrl}organizations?access_token=${login_token.access_token}`);
        }
    },
    {
        name: 'Friends until the requests stand',
        page: '/www/friend/#/approval',
        content: '.requests',
        ask: async ({ host, send }) => {
            const [{ login_token, login_user }, { _ApiUrl }] = await Promise.all([
                host('Quorvane_Auth', 'getLoginUserInfo'),
                host('Quorvane_LightApp', 'getConfig', '_AdminUrl', '_ApiUrl', 'encrypt_login'),
                host('Quorvane_DeviceInfo', 'getDeviceInfo')
            ]);

            // The remarks need nothing from above, but start only now, beside the request that
            // needs token and user name.
            await Promise.all([
                host('Quorvane_Contact', 'fetchUserRemarks', { all: true }),
                send(`${_ApiUrl}users/${login_user.username}/applications?access_token=${login_token.access_token}`)
            ]);
        }
    },
    {
        name: 'Invitation until the organization stands',
        page: '/www/share/#/ORG?id=welcome&from=client-anna',
        content: '.org-join',
        ask: async ({ host, send }) => {
            const [{ login_token }, { _ApiUrl }] = await Promise.all([
                host('Quorvane_Auth', 'getLoginUserInfo'),
                host('Quorvane_LightApp', 'getConfig', '_AdminUrl', '_ApiUrl', 'encrypt_login'),
                host('Quorvane_DeviceInfo', 'getDeviceInfo')
            ]);

            await Promise.all([
                send(`${_ApiUrl}shares/welcome?addresser=client-anna`),
                send(`${_ApiUrl}organizations?access_token=${login_token.access_token}`)
            ]);
        }
    }
];
