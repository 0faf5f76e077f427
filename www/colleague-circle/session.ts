import { callHost } from '../foundation/bridge/call';
import type { LoginUserInfo } from '../foundation/bridge/services';
import { HttpError, Refusal } from '../foundation/http';
import { joinUrl } from '../foundation/page/address';
import { leaveApp } from '../foundation/page/backKey';
import { session as storage } from '../foundation/page/storage';
import { alert } from '../foundation/ui';
import { me, startWith, use, usedLast } from './accounts';
import { client } from './api';
import { findSession, inTurn, keepLogin, keepToken, loseSession, servers } from './api/client';
import type { CircleAccount } from './api/records';
import { sendMessageToMobile } from './log';
import { t } from './phrases';
import { ownParams, readEntry } from './rules/entry';

/** The key under which the token is left for pages that are opened later. */
const ACCESS_TOKEN = 'ktwchecbfby';

const ENTRY = 'circle-entry';

/** What the page was opened for. Its address changes later, also for a page that the host starts anew. */
export const entry = history.state ? storage.get(ENTRY, readEntry(location)) : readEntry(location);

const isDevelopment = ownParams(location).dev === '1';

/** Known once the user is signed in. */
export const session = {
    /** The user may have an alias. */
    hasMajiaFeatures: false,
    /** The server's cookie, which uploads carry. */
    cookie: ''
};

export function closeCircle() {
    sendMessageToMobile();
    leaveApp();
}

type Failure = 'getConfigFailed' | 'getUserInfoFailed' | 'requestFailed';

/** Nothing works without this answer: the user reads why, and the page closes. */
const orClose = <T>(answer: Promise<T>, failure: Failure): Promise<T> =>
    answer.catch(async () => {
        await alert(t(`home.message.${failure}`), { ok: t('home.button.ok') });
        closeCircle();

        return new Promise<never>(() => undefined);
    });

const given = <T>(answer: T | null) => answer ?? Promise.reject(new Error('No answer'));

const getUser = () => callHost('Quorvane_Auth', 'getLoginUserInfo').then(given);

/** The host's own token, for servers that know its users. The host renews it while the page is open. */
export const accessToken = async () => (await getUser()).login_token.access_token;

/** Opens a session of the circle's server, in which the user acts with the given account, or with the one used last. */
async function logIn({ login_token, login_user }: LoginUserInfo, account?: string) {
    const { results, header } = await client.login(login_user.user_id, {
        token: login_token.access_token,
        domainId: login_user.domain_id || undefined,
        orgId: entry.orgId
    });

    const { token, accounts } = results;

    if (!accounts?.length) {
        throw new HttpError('status');
    }
    const last = usedLast(accounts);
    const wanted = accounts.find(({ _id }) => _id === account) ?? last;

    keepToken(token);
    if (wanted !== last) {
        // The user has used the other one on another phone.
        await client.switchAccount();
    }
    startWith(accounts, wanted);
    session.hasMajiaFeatures = Boolean(results.isMajiaEnable);
    session.cookie = header('whqtxkacwv') ?? '';
}

async function open() {
    // Both are on their way at once, and told in their order.
    const asked = callHost('Quorvane_LightApp', 'getConfig', 'colleagueCircleUrl', '_ApiUrl').then(given);
    const answered = getUser();

    answered.catch(() => undefined);
    const { colleagueCircleUrl = '', _ApiUrl = '' } = await orClose(asked, 'getConfigFailed');
    const user = await orClose(answered, 'getUserInfoFailed');

    servers.circle = isDevelopment ? '' : colleagueCircleUrl;
    servers.media = joinUrl(_ApiUrl, 'medias/images/');
    const login = logIn(user);

    storage.set(ACCESS_TOKEN, user.login_token.access_token);
    storage.set(ENTRY, entry);
    await orClose(login, 'requestFailed');
    keepLogin(async account => logIn(await getUser(), account));
    signedIn = true;
}

/** Acts with the user's other account from now on, once the server has agreed. */
export const switchTo = ({ _id }: CircleAccount) =>
    inTurn(async () => {
        await findSession();
        if (me()._id === _id) {
            return;
        }
        try {
            await client.switchAccount();
            use(_id);
        } catch (error) {
            if (!(error instanceof Refusal)) {
                // The server may have done it all the same, and the user would write under the wrong name.
                loseSession();
                await findSession(_id);
            }
            if (me()._id !== _id) {
                throw error;
            }
        }
    });

let opened: Promise<void> | undefined;
let signedIn = false;

export const isSignedIn = () => signedIn;

/** Once for the life of the page. */
export function signIn() {
    opened ??= open();

    return opened;
}
