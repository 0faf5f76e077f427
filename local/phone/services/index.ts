import type { PhoneServices } from '../bridge';
import { Quorvane_Contact } from './contact';
import { Quorvane_Org } from './organization';
import * as others from './others';
import { Images, Quorvane_Files, Quorvane_Image, userAvatar } from './pictures';
import { Quorvane_WebView } from './webView';

/** Every service of the host. */
export const services: PhoneServices = {
    ...others,
    Quorvane_WebView,
    Quorvane_Contact,
    Quorvane_Org,
    Quorvane_Image,
    Quorvane_Files,
    Images,
    userAvatar,
    contact: {
        getContactList: () => Object.values(Quorvane_Contact.getMobileContacts({} as never)).flat(),
        showUserInfoByUsername: (call, options) => Quorvane_Contact.showUserInfoByUsername(call, options)
    }
};
