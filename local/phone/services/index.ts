import type { PhoneServices } from '../bridge';
import * as account from './account';
import { Quorvane_Contact } from './contact';
import * as device from './device';
import * as dialogs from './dialogs';
import * as network from './network';
import * as older from './older';
import { Quorvane_Org } from './organization';
import { Images, Quorvane_Files, Quorvane_Image, userAvatar } from './pictures';
import { Quorvane_WebView } from './webView';

/** Every service of the host. */
export const services: PhoneServices = {
    ...account,
    ...device,
    ...dialogs,
    ...network,
    ...older,
    Quorvane_WebView,
    Quorvane_Contact,
    Quorvane_Org,
    Quorvane_Image,
    Quorvane_Files,
    Images,
    userAvatar
};
