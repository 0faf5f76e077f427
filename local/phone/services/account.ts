import { type PhoneServices, STAY } from '../bridge';
import { toast } from '../layers';
import { personOf } from '../platform';
import { phone, update } from '../state';
import { t } from '../texts';
import { askDialog, drawnPicture } from '../ui/parts';
import { goHome, openView } from '../views';
import { enterOrganization } from './organization';
import { config, endSession, loginUser, newTicket } from './session';
import { acceptSignature } from './signature';

export const Quorvane_Auth: PhoneServices['Quorvane_Auth'] = {
    getLoginUserInfo: loginUser,
    getUserTicket: async () => ({ user_ticket: await newTicket() }),
    getUserToken: newTicket,
    onAccessTokenOverdue: endSession,
    async jumpInApp(_, session) {
        const person = await personOf(session);
        const { next_url } = session;

        update(() => (phone.person = person));
        enterOrganization();
        goHome();
        toast(t('signIn'));
        if (next_url) {
            openView(next_url);
        }
    }
};

export const Quorvane_LightApp: PhoneServices['Quorvane_LightApp'] = {
    getConfig: (_, ...keys) =>
        Object.fromEntries(Object.entries(config()).filter(([key]) => keys.includes(key as never))),
    routeBiometricAuthenticationLock: async () => ({
        success: (await askDialog({ title: t('unlock'), cancel: t('cancel') })) !== undefined
    })
};

export const Quorvane_PublicClound: PhoneServices['Quorvane_PublicClound'] = {
    getAppInfo: () => ({ app_name: 'Quorvane', app_icon: drawnPicture('Quorvane') })
};

let accepted = false;
const READY = { code: 0, message: 'ok' };
const readyListeners: ((message: typeof READY) => void)[] = [];

export const Quorvane_Config: PhoneServices['Quorvane_Config'] = {
    async config(_, access) {
        accepted = await acceptSignature(access);
        if (!accepted) {
            return { code: 1, message: 'The signature is not accepted' };
        }
        for (const tell of readyListeners.splice(0)) {
            tell(READY);
        }

        return READY;
    },
    ready({ send }) {
        if (accepted) {
            setTimeout(() => send(READY));
        } else {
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

export const Quorvane_Ploxen: PhoneServices['Quorvane_Ploxen'] = {
    checkBizIntegrity: () => ({ complete: true }),
    okBizIntegrity: () => undefined,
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
