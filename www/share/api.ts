import { isInsideHost } from '../foundation/bridge/globals';
import { type SendOptions, sendJson } from '../foundation/http';
import { unescapeObject } from '../foundation/http/escape';
import { type ApiReply, answerTo, getApiConfig, type OrgEntry, resultOf } from '../foundation/kit';
import { joinUrl, pathOf, withQuery } from '../foundation/page/address';
import type { Link } from './link';
import settings from './settings.json';

export interface ShareDetail extends Pick<OrgEntry, 'org_code' | 'domain_id' | 'logo'> {
    props: {
        /** The organization's. */
        name?: string;
        inviter?: string;
        /** A path on the picture server. */
        userAvatar?: string;
        app_name?: string;
        appDownloadUrl?: string;
    };
}

/** In a browser nobody but the page itself knows where the platform is. */
const basePath = () =>
    isInsideHost() ? answerTo(getApiConfig).base_path : new URL(settings.BASE_PATH, location.href).href;

const request = async <T>(path: string, options?: SendOptions) =>
    resultOf(unescapeObject(await sendJson<ApiReply<T>>(joinUrl(basePath(), path), options)));

export interface Invitee {
    name: string;
    phone: string;
    /** The text in the picture. */
    captcha: string;
}

export const api = {
    getShareDetailData: ({ id, from }: Link) =>
        request<ShareDetail>(pathOf`/shares/${id}`, { query: { addresser: from } }),

    /** The address that the platform sees; without one any text does that stays the same. Nobody can apply before. */
    getIp: () =>
        request<string>('/client-address', { timeout: 5000 }).then(
            address => address || String(Date.now()),
            () => String(Date.now())
        ),

    getLetterVerifyCode: ({ from }: Link, address: string) =>
        withQuery(joinUrl(basePath(), '/secure-captchas'), {
            bits: 4,
            survival_seconds: 120,
            addresser: address,
            recipient: from,
            width: 150,
            height: 50
        }),

    orgInvitations: ({ id, from }: Link, address: string, { name, phone, captcha }: Invitee) =>
        request('/invitations', {
            method: 'POST',
            body: {
                client_id: from,
                pin_code: id,
                captcha,
                invitee: { name, phone, intro: '' },
                addresser: address
            }
        })
};

export const pictureOf = ({ userAvatar }: ShareDetail['props']) =>
    userAvatar && userAvatar !== 'undefined'
        ? new URL(settings.IMG_SERVER_URL_SPE + userAvatar, location.href).href
        : undefined;

const SCHEMES = ['http:', 'https:', 'market:', 'itms-apps:', 'itms-appss:'];

/** Where the app can be got. The address came with the link, so it may only lead to a page or an app store. */
export function downloadAddress({ appDownloadUrl = '' }: ShareDetail['props']) {
    try {
        return SCHEMES.includes(new URL(appDownloadUrl).protocol) ? appDownloadUrl : undefined;
    } catch {
        return undefined;
    }
}
