/*
 * Answers a page's calls for many small host services: login, requests, dialogs, device facts,
 * logs and more. Each exported object is typed by `PhoneServices`, and its handlers take the
 * call's context first and the page's arguments after it. Some answers are fixed, some are read
 * from `phone.person`, and others wait for a dialog or for the server. Handlers that register for
 * later messages return STAY. The state kept here between calls is the event log and the outcome
 * of `config`, which `ready` waits for.
 */
import { mayKnowUser, pictureOf, resolvePage, SERVER } from '../addresses';
import { type PhoneServices, STAY } from '../bridge';
import { ask, toast } from '../layers';
import { phone, update } from '../state';
import { t } from '../texts';
import { askChoice, askDialog, drawnPicture, Screen } from '../ui/parts';
import { closeView, goHome, openView } from '../views';
import { acceptSignature } from './signature';

/**
 * Both location services answer with this one record, so a page gets the same place whichever of
 * them it asks.
 */
const PLACE = { latitude: 31.2304, longitude: 121.4737, address: '上海市黄浦区人民大道 200 号' };
/**
 * Taken once when the module loads. The use duration is counted from here, so a reload starts it
 * at zero again.
 */
const startedAt = Date.now();

/**
 * Trades the person's access token for a ticket. `getUserTicket` wraps the string in a record,
 * while `getUserToken` hands it out bare.
 */
async function newTicket() {
    const response = await fetch(`${SERVER}/control/ticket`, {
        method: 'POST',
        headers: { 'Content-Type': 'application/json' },
        body: JSON.stringify({ access_token: phone.person.access_token })
    });

    // `fetch` resolves for error statuses too, so without this check an error reply would be read
    // as if it held a ticket.
    if (!response.ok) {
        throw new Error('No ticket for this user');
    }

    return (await response.json()).user_ticket as string;
}

const loginUser = () => {
    // The person's `phone` is renamed because a local of that name would hide the imported state,
    // and the initializer would then read it before it is set and throw.
    const { access_token, client_id, user_id, username, name, avatar, phone: number, domain_id } = phone.person;

    return {
        login_token: { access_token, client_id },
        login_user: { user_id, username, name, avatar, phone: number, domain_id }
    };
};

/**
 * The dialog isn't awaited, so the caller goes on at once. The `catch` keeps a rejected dialog
 * from surfacing as an unhandled rejection.
 */
function endSession() {
    goHome();
    void askDialog({ title: 'Quorvane', content: t('signedOut') }).catch(() => undefined);
}

export const Quorvane_Auth: PhoneServices['Quorvane_Auth'] = {
    getLoginUserInfo: loginUser,
    getUserTicket: async () => ({ user_ticket: await newTicket() }),
    getUserToken: newTicket,
    onAccessTokenOverdue: endSession,
    jumpInApp(_, { next_url }) {
        goHome();
        toast(t('signIn'));
        if (next_url) {
            openView(next_url);
        }
    }
};

/**
 * Built anew for each call, so a caller that changes its record doesn't affect the next one.
 * `evmire.getConfig` gives all of it, `Quorvane_LightApp.getConfig` a selection.
 */
const config = () => ({
    _ApiUrl: `${SERVER}/api/`,
    _AdminUrl: `${SERVER}/admin/`,
    _Environment: 'dev' as const,
    encrypt_login: false,
    colleagueCircleUrl: `${SERVER}/circle-server/`,
    scheduleUrl: `${SERVER}/schedule-server`
});

export const Quorvane_LightApp: PhoneServices['Quorvane_LightApp'] = {
    // Asking for `_ApiUrl` and `scheduleUrl` gives a record with just these two. Unknown keys are
    // left out without an error, and no keys at all give an empty record.
    getConfig: (_, ...keys) =>
        Object.fromEntries(Object.entries(config()).filter(([key]) => keys.includes(key as never))),
    // A dialog that resolves to undefined counts as not unlocked. Any other value, even an empty
    // text, is a success, and a rejection passes on to the caller.
    routeBiometricAuthenticationLock: async () => ({
        success: (await askDialog({ title: t('unlock'), cancel: t('cancel') })) !== undefined
    })
};

export const Quorvane_DeviceInfo: PhoneServices['Quorvane_DeviceInfo'] = {
    getDeviceInfo: () => ({
        platform: 'Android',
        device_id: `phone-${phone.person.user_id}`,
        domain_id: phone.person.domain_id,
        product_version: '5.2.0',
        system_model: 'Quorvane Phone',
        system_version: '14',
        channel_id: 'local',
        channel_vendor: 'Quorvane',
        device_name: `${phone.person.name} (local)`,
        device_system_info: 'Android 14'
    }),
    getIpAddress: () => ({ ipAddress: '127.0.0.1' }),
    getPedometerData: () => ({ steps: 4200 }),
    getKeyboardInfo: () => ({ visible: false, height: 0 }),
    setKeyboardInfoListener: () => STAY
};

export const Quorvane_PublicClound: PhoneServices['Quorvane_PublicClound'] = {
    getAppInfo: () => ({ app_name: 'Quorvane', app_icon: drawnPicture('Quorvane') })
};

export const Quorvane_AppStore: PhoneServices['Quorvane_AppStore'] = {
    // Waits 600 ms, then tells how many entries were asked for. Nothing is remembered about them
    // here.
    async installApp(_, { app_entries }) {
        await new Promise(resolve => setTimeout(resolve, 600));
        toast(`${t('installed')}: ${app_entries.length}`);

        return { status: 0 };
    },
    adminQueryApp: (_, { app_id }) => queryApp(app_id),
    adminRefreshApps: () => undefined,
    route: (_, { scheme_url = '' }) => void openView(scheme_url),
    showAppListById: () => void openView('/www/appstore/index.html')
};

/**
 * Looks the app up in the user's own list, in a single request for at most 200 entries. An app
 * beyond these counts as not there.
 */
async function queryApp(appId: string) {
    const { user_id, access_token } = phone.person;
    const address = new URL(`${SERVER}/api/users/${user_id}/apps`);

    address.search = new URLSearchParams({ access_token, limit: '200', skip: '0' }).toString();
    // A reply without an `access_list` isn't an error at this point: `app` stays undefined and the
    // check below throws.
    const { result } = await (await fetch(address, { headers: { 'X-QV-TOKEN': access_token } })).json();
    // An entry may carry its identifier in either field, so `{ id: 'a' }` and `{ app_id: 'a' }`
    // both match 'a'.
    const app = result?.access_list?.find((each: { app_id?: string; id?: string }) =>
        [each.app_id, each.id].includes(appId)
    );

    if (!app) {
        throw new Error(`There is no app ${appId}`);
    }

    return app as Record<string, unknown>;
}

interface RequestRecord {
    url: string;
    method?: string;
    timeout?: number;
    header?: Record<string, string>;
    data?: unknown;
}

/**
 * Shared by `request` and `authRequest`, which differ only in `signed`. With GET, `data` such as
 * `{ page: 2 }` becomes `?page=2`; with other methods it travels as a JSON body.
 */
async function request({ url, method = 'GET', timeout, header = {}, data }: RequestRecord, signed: boolean) {
    // SERVER is only the base for relative addresses; an absolute `url` keeps its own host.
    const address = new URL(url, SERVER);
    const headers = new Headers(header);
    // Undefined data sends no body, but null is sent as the JSON text `null`.
    const body = method === 'GET' || data === undefined ? undefined : JSON.stringify(data);

    if (method === 'GET') {
        for (const [key, value] of Object.entries((data as Record<string, unknown>) ?? {})) {
            address.searchParams.set(key, String(value));
        }
    }
    // Even a signed request carries the token only to addresses that `mayKnowUser` accepts. This
    // comes after the page's own headers and data have been put in, so the current token replaces
    // an `access_token` among them.
    if (signed && mayKnowUser(address.href)) {
        headers.set('X-QV-TOKEN', phone.person.access_token);
        address.searchParams.set('access_token', phone.person.access_token);
    }
    // A type that the page chose wins, in whatever case it wrote the header's name, since
    // `Headers` ignores case.
    if (body && !headers.has('Content-Type')) {
        headers.set('Content-Type', 'application/json');
    }
    // A timeout of 5000 aborts after five seconds; 0 or none sets no limit.
    const response = await fetch(address, {
        method,
        headers,
        body,
        signal: timeout ? AbortSignal.timeout(timeout) : undefined
    }).catch(error => {
        // `AbortSignal.timeout` rejects with a TimeoutError, which tells a slow server from an
        // unreachable one. This covers the wait for the response, not the reading of its body
        // further down.
        throw new Error(
            error.name === 'TimeoutError' ? 'The server did not answer in time' : 'The server cannot be reached'
        );
    });

    if (!response.ok) {
        throw new Error(`The server answered ${response.status}`);
    }
    const reply = await response.text();

    // A body can be read only once, so it is taken as text first and then tried as JSON. `{"a":1}`
    // gives a record, `42` a number, and `OK` or an empty reply stays text.
    try {
        return { data: JSON.parse(reply) };
    } catch {
        return { data: reply };
    }
}

/**
 * Makes an address absolute and adds the token where `mayKnowUser` allows it. Other addresses come
 * back without it, so a page can pass a mixed list.
 */
function authorised(url: string) {
    const address = new URL(url, SERVER);

    if (mayKnowUser(address.href)) {
        address.searchParams.set('access_token', phone.person.access_token);
    }

    return address.href;
}

export const Quorvane_Network: PhoneServices['Quorvane_Network'] = {
    request: (_, options) => request(options, false),
    authRequest: (_, options) => request(options, true),
    assembleAuthUrl: (_, { media_ids = [], urls = [] }) => ({
        result: { media_ids: media_ids.map(pictureOf), urls: urls.map(authorised) }
    })
};

export const Quorvane_Dialog: PhoneServices['Quorvane_Dialog'] = {
    // There is one loading state, not a count: a second call replaces the first, and a single
    // `hideLoading` ends it. Uploads of pictures set and clear the same field.
    showLoading: (_, { title = '', block = false }) => update(() => (phone.loading = { title, block })),
    hideLoading: () => update(() => (phone.loading = undefined)),
    showToast: (_, { title, duration }) => toast(title, duration),
    // Only undefined means that the user didn't confirm. With `show_cancel` false the dialog gets
    // no cancel text, and empty texts fall back like missing ones.
    showModal: async (_, { title, content, show_cancel = true, cancel_text, confirm_text }) => ({
        confirm:
            (await askDialog({
                title,
                content,
                cancel: show_cancel ? cancel_text || t('cancel') : undefined,
                confirm: confirm_text || undefined
            })) !== undefined
    }),
    showActionSheet: async (_, { title, items = [] }) => ({ index: await askChoice(title, items) })
};

/**
 * Kept in memory until the page of the phone is reloaded, in the order of the calls.
 */
const eventLog: string[] = [];

export const Quorvane_EventLog: PhoneServices['Quorvane_EventLog'] = {
    log: (_, { log }) => void eventLog.push(log),
    getEventLogs: () => ({ logs: eventLog }),
    getTodayUseDuration: () => ({ duration: Date.now() - startedAt })
};

export const Quorvane_Log: PhoneServices['Quorvane_Log'] = { writeLog: () => undefined };

/**
 * The user types what the code would say. An empty text fails just as undefined does, so a page
 * never gets an empty scan.
 */
async function scan() {
    const text = await askDialog({ title: t('scan'), content: t('scanned'), input: '', cancel: t('cancel') });

    if (!text) {
        throw new Error('Nothing was scanned');
    }

    return text;
}

export const Quorvane_BarcodeScanner: PhoneServices['Quorvane_BarcodeScanner'] = { scanner: scan };

/**
 * Holds the outcome of the latest `config` call, so a refused signature after an accepted one sets
 * it back to false.
 */
let accepted = false;
const READY = { code: 0, message: 'ok' };
const readyListeners: ((message: typeof READY) => void)[] = [];

export const Quorvane_Config: PhoneServices['Quorvane_Config'] = {
    async config(_, access) {
        accepted = await acceptSignature(access);
        if (!accepted) {
            return { code: 1, message: 'The signature is not accepted' };
        }
        // `splice(0)` empties the list as it hands over the entries, so each waiting page is told
        // once even if `config` is accepted again.
        for (const tell of readyListeners.splice(0)) {
            tell(READY);
        }

        return READY;
    },
    ready({ send }) {
        if (accepted) {
            // Deferred so that the handler has returned STAY before the message goes out.
            setTimeout(() => send(READY));
        } else {
            // Waits for an accepted `config`. A refused one leaves the entry in the list for a
            // later try.
            readyListeners.push(send);
        }

        return STAY;
    },
    checkApi: () => ({ code: 0 })
};

const LOGGED_IN = { login: true };

export const Quorvane_Login: PhoneServices['Quorvane_Login'] = {
    getLoginStatus: () => LOGGED_IN,
    checkLogin() {
        toast(t('signIn'));

        return LOGGED_IN;
    },
    watchStatusChanged: () => STAY,
    unwatchStatusChanged: () => undefined
};

const MESSAGES = [
    { id: 'message-1', text: 'Buy now, only today!!!' },
    { id: 'message-2', text: '恭喜您中奖了，请点击链接领取' },
    { id: 'message-3', text: 'Send me your code, please.' }
];

export const Quorvane_Message: PhoneServices['Quorvane_Message'] = {
    async selectMessages(_, { delivery_ids = [], session_id = 'session-1' }) {
        const ids = await ask<string[]>((done, cancel) => (
            <Screen title={t('pickMessages')} onClose={cancel}>
                <form
                    id='messages'
                    onSubmit={event => {
                        // Otherwise the browser would submit the form itself and load the whole
                        // phone anew.
                        event.preventDefault();
                        // Gives the values of the ticked boxes in the order shown. With none
                        // ticked the answer is an empty list, which differs from closing the
                        // screen.
                        done(new FormData(event.currentTarget).getAll('message') as string[]);
                    }}
                >
                    {MESSAGES.map(({ id, text }) => (
                        <label class='row' key={id}>
                            <input type='checkbox' name='message' value={id} checked={delivery_ids.includes(id)} />
                            {text}
                        </label>
                    ))}
                    <button type='submit' class='strong wide'>
                        {t('done')}
                    </button>
                </form>
            </Screen>
        ));

        return { result: { delivery_ids: ids, session_id, media_ids: [] } };
    },
    // Returns at once and leaves the screen open. Closing it goes through `cancel`, and the
    // `catch` takes the rejection that follows.
    showMultipartMessage: (_, { multipart_message = '[]' }) =>
        void ask<void>((_done, cancel) => (
            <Screen title={t('messages')} onClose={cancel}>
                <pre class='message-text'>{multipart_message}</pre>
            </Screen>
        )).catch(() => undefined)
};

export const Quorvane_Ploxen: PhoneServices['Quorvane_Ploxen'] = {
    checkBizIntegrity: () => ({ complete: true }),
    okBizIntegrity: () => undefined,
    // The role decides two fields: a person with one is 'L2' in 'Quorvane', a person without is
    // 'L1' with an empty organization name.
    getUserInfo: () => ({
        result: {
            user_id: phone.person.user_id,
            name: phone.person.name,
            mobile: phone.person.phone,
            biz: {
                extension_id: phone.person.user_id,
                role_level: phone.person.role ? 'L2' : 'L1',
                user_state: 'enabled',
                current_org_name: phone.person.role ? 'Quorvane' : ''
            }
        }
    })
};

export const Quorvane_Location: PhoneServices['Quorvane_Location'] = { getLocation: () => PLACE };
export const Quorvane_NetInfo: PhoneServices['Quorvane_NetInfo'] = {
    getWifiInfo: () => ({ ssid: 'Office', bssid: '02:00:00:00:00:01' })
};
export const Quorvane_Email: PhoneServices['Quorvane_Email'] = {
    openEmail: () => toast('E-mail'),
    writeEmail: (_, options) => toast(`E-mail ${options.to ?? ''}`)
};
export const Quorvane_BehaviorLog: PhoneServices['Quorvane_BehaviorLog'] = { commonEvent: () => undefined };
export const Quorvane_Pay: PhoneServices['Quorvane_Pay'] = {};

export const CoreAndroid: PhoneServices['CoreAndroid'] = {
    overrideBackbutton({ view }) {
        view.overridesBack.CoreAndroid = true;
    },
    messageChannel({ view, send }) {
        // Each call adds one more entry to the view's channels, so a page that registers twice is
        // listed twice.
        view.channels.push({ name: 'CoreAndroid', send: message => send(message as never) });

        return STAY;
    }
};

export const evmire: PhoneServices['evmire'] = {
    getUserInfo: loginUser,
    getConfig: config,
    getUserToken: newTicket,
    getAccessToken: () => phone.person.access_token,
    accessTokenFail: endSession
};
export const location: PhoneServices['location'] = { getLocation: () => PLACE };
export const appStore: PhoneServices['appStore'] = { exit: ({ view }) => closeView(view) };
export const environment: PhoneServices['environment'] = { getMarketUrl: () => resolvePage('/www/appstore/') };
export const AppStorePlugin_New: PhoneServices['AppStorePlugin_New'] = { installApp: () => ({ status: 0 }) };
