import { callHost, HostError } from '../foundation/bridge/call';
import { announcer, answerTo, getApiConfig, getDeviceInfo, getItem, isLapsed, SESSION } from '../foundation/kit';
import { alert } from '../foundation/ui';
import { api } from './api';
import { encryptPwd } from './rules/password';

/** The page that the host opens after a first sign-in. */
export const WELCOME = '/register/#/welcome';

/** The platform sends codes only to a phone that tells its address. */
export async function getIpAddress() {
    const answer = await callHost('Quorvane_DeviceInfo', 'getIpAddress');

    if (!answer?.ipAddress) {
        throw new HostError('No address');
    }

    return answer.ipAddress;
}

/** The host needs a moment until it covers this page, and another tap would ask again for what is done. */
export const hostTakesOver = () => new Promise(resolve => setTimeout(resolve, 1000));

/** The ticket of a sign-in has lapsed: the user needs another code. */
export const [tellLapsed, useLapsed] = announcer();

interface Details {
    /** As typed; none leaves the account's password as it is. */
    password?: string;
    name?: string;
    /** Milliseconds since 1970; "" or null for an untold one. */
    birthday?: number | '' | null;
    gender?: 'male' | 'female' | '';
}

/** A number as the user reads it. Only those from abroad bring a country code of their own. */
export const withCountry = (phone: string) => (phone && !phone.startsWith('+') ? `+86 ${phone}` : phone);

const phoneNumber = () => getItem(SESSION.PHONE_NUMBER) ?? '';

/** The personal details go with a shorter record than the others, under the phone number. */
function recordOf({ password = '', ...details }: Details, brief: boolean) {
    const { device_id, device_platform, domain_id, product_version, system_model, system_version } =
        answerTo(getDeviceInfo);
    const { channel_id, channel_vendor, device_name, device_system_info } = answerTo(getDeviceInfo);
    const phone = phoneNumber();
    const username = (!brief && getItem(SESSION.USERNAME)) || phone;
    const encrypt = answerTo(getApiConfig).encrypt_login;

    return {
        pin_code: getItem(SESSION.PIN_CODE),
        domain_id,
        username,
        password: password && encrypt ? encryptPwd(password, username) : password,
        phone,
        ...details,
        device_id,
        device_platform,
        product_version,
        system_model,
        system_version,
        ...(!brief && {
            channel_id,
            channel_vendor,
            device_name,
            device_system_info,
            client_principal: getItem(SESSION.CLIENT_PRINCIPAL),
            device_authenticate: true,
            encrypt
        })
    };
}

let running = false;
/** What the platform gave for the last attempt: a host that refused the user may take him at the next one. */
let session: { attempt: string; access_token: string; client_id: string } | undefined;

/**
 * Ends a sign-in after the phone number was verified: the platform takes the ticket, and the host the user. Each ticket
 * works once, so there is one attempt at a time, whichever button began it.
 */
export async function signIn(details: Details, next_url?: string, brief = false) {
    if (running) {
        return;
    }
    running = true;
    try {
        const { birthday, ...told } = details;
        // With another password he is told that the ticket is spent.
        const attempt = JSON.stringify([getItem(SESSION.PIN_CODE), told]);

        if (session?.attempt !== attempt) {
            session = { attempt, ...(await api.sign(recordOf(details, brief))) };
        }
        const { access_token, client_id } = session!;

        await callHost('Quorvane_Auth', 'jumpInApp', { access_token, client_id, username: phoneNumber(), next_url });
        await hostTakesOver();
    } finally {
        running = false;
    }
}

/** Tells why a sign-in failed. True when the user has to begin again with another code. */
export async function tellFailure(error: unknown, texts: { invalid: string; failed: string }) {
    const lapsed = isLapsed(error);

    await alert(lapsed ? texts.invalid : texts.failed);
    if (lapsed) {
        tellLapsed();
    }

    return lapsed;
}
