/** The older names of some services, kept for the pages that still use them. */
import { resolvePage } from '../addresses';
import type { PhoneServices } from '../bridge';
import { phone } from '../state';
import { closeView } from '../views';
import { contactBook, Quorvane_Contact } from './contact';
import { config, endSession, loginUser, newTicket, PLACE } from './session';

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

export const contact: PhoneServices['contact'] = {
    getContactList: () => Object.values(contactBook()).flat(),
    showUserInfoByUsername: (call, options) => Quorvane_Contact.showUserInfoByUsername(call, options)
};
