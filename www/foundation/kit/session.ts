import { unescapeString } from '../http/escape';

/** What one screen leaves for others in this web view. */
export const SESSION = {
    ACCESS_TOKEN: 'access_token',
    CLIENT_ID: 'client_id',
    NICKNAME: 'nickname',
    ACCOUTNAME: 'accoutname',
    AVATAR: 'avatar',
    USER_ID: 'user_id',
    PHONE_NUMBER: 'phone_number',
    ORG_CODE: 'org_code',
    ORG: 'org',
    PIN_CODE: 'pin_code',
    CLIENT_PRINCIPAL: 'client_principal',
    USERNAME: 'username',
    PASSWORD: 'password',
    SEND_FRIEND_DATA: 'send_friend_data',
    ORGANIZATIONS: 'orgs'
} as const;

type Key = (typeof SESSION)[keyof typeof SESSION];

/** They stay out of the storage, which other pages can read: each start asks the host for them again. */
const secret: readonly Key[] = [SESSION.ACCESS_TOKEN, SESSION.PASSWORD, SESSION.PIN_CODE];
/** What this page alone knows: secrets, and what a full storage did not take. */
const memory: Partial<Record<Key, string>> = {};

export function addItem(key: Key, value: unknown, json = false) {
    const text = json ? JSON.stringify(value) : String(value ?? '');

    memory[key] = text;
    if (!secret.includes(key)) {
        try {
            window.sessionStorage.setItem(key, text);
            delete memory[key];
        } catch {
            // It stays in the memory.
        }
    }
}

/** The stored text, or what was stored as JSON when `json` is true; nothing when the key was never written. */
export function getItem(key: Key): string | undefined;
export function getItem<T>(key: Key, json: true): T | undefined;
export function getItem(key: Key, json = false) {
    const text = memory[key] ?? window.sessionStorage.getItem(key) ?? undefined;

    return text !== undefined && json ? JSON.parse(text) : text;
}

/**
 * The host may load the page anew for the next step of a sign-in, whose ticket then passes through the storage. It stays
 * there no longer than that takes.
 */
window.addEventListener('pagehide', () => {
    const ticket = memory[SESSION.PIN_CODE];

    if (ticket) {
        window.sessionStorage.setItem(SESSION.PIN_CODE, ticket);
    }
});
window.addEventListener('pageshow', () => {
    memory[SESSION.PIN_CODE] = getItem(SESSION.PIN_CODE);
    window.sessionStorage.removeItem(SESSION.PIN_CODE);
});

export const getAccessToken = () => getItem(SESSION.ACCESS_TOKEN) ?? '';

/** The user's own name, which the host may have in the platform's escaped form. */
export const getNickname = () => unescapeString(getItem(SESSION.NICKNAME) ?? '');
