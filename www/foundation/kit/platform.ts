/** What the kit apps ask of the host, each with the text that tells a failure to the user. */
import { callHost, HostError } from '../bridge/call';
import type { OutsideShareOptions, ShareOptions, UserRemark, WebViewOptions } from '../bridge/services';
import { unescapeObject } from '../http/escape';
import { joinUrl } from '../page/address';
import { addItem, SESSION } from './session';

const told = (text: string) => (error: unknown) => {
    throw new HostError(`${text}${error}`);
};
const only = (text: string) => () => {
    throw new HostError(text);
};

/** Paths that begin with "/" are appended to it. */
const checkTheApiLink = (url: string) => url.replace(/\/+$/, '');

export async function getLoginUserInfo(dontSavePhone = false) {
    const info = await callHost('Quorvane_Auth', 'getLoginUserInfo').catch(told('获取用户信息失败:'));
    const { login_token: token, login_user: user } = info;

    addItem(SESSION.ACCESS_TOKEN, token.access_token);
    addItem(SESSION.CLIENT_ID, token.client_id);
    addItem(SESSION.NICKNAME, user.name || user.username);
    addItem(SESSION.ACCOUTNAME, user.username);
    addItem(SESSION.AVATAR, user.avatar);
    addItem(SESSION.USER_ID, user.user_id);
    if (!dontSavePhone) {
        addItem(SESSION.PHONE_NUMBER, user.phone || user.username);
    }

    return info;
}

export async function getApiConfig() {
    const {
        _ApiUrl = '',
        _AdminUrl = '',
        encrypt_login
    } = await callHost('Quorvane_LightApp', 'getConfig', '_AdminUrl', '_ApiUrl', 'encrypt_login').catch(
        told('获取配置失败:')
    );

    return {
        base_path: checkTheApiLink(_ApiUrl),
        img_link: joinUrl(_ApiUrl, 'medias/images'),
        admin_link: _AdminUrl,
        encrypt_login
    };
}

/** An installation may belong to no domain; then the app's own counts. */
export async function getDeviceInfo(domain = 'evmire') {
    const { platform, domain_id, ...others } = await callHost('Quorvane_DeviceInfo', 'getDeviceInfo').catch(
        told('获取设备信息失败:')
    );

    return { ...others, device_platform: platform, domain_id: domain_id || domain };
}

/** The name and the picture of the host app. */
export const getAppInfo = () => callHost('Quorvane_PublicClound', 'getAppInfo').catch(told('获取App信息失败:'));

export const getCurrentEmployeeInfo = () =>
    callHost('Quorvane_Contact', 'getCurrentUserInfo', { needEmpInfo: true }).catch(told('调用失败'));

/** The host's contact picker. */
export const getContacts = () =>
    callHost('Quorvane_Contact', 'getContacts').then(unescapeObject, told('打开选人控件失败:'));

export const getCurrentOrg = () =>
    callHost('Quorvane_Org', 'getCurrentOrg').then(unescapeObject, told('获取当前组织信息失败:'));

/** The host's organization picker. */
export const popSwitchOrg = () =>
    callHost('Quorvane_Org', 'popSwitchOrg').then(unescapeObject, told('无法弹出切换组织选择框:'));

/** The host draws itself in the theme of its user's organization. */
export const setOrgColorsTheme = (org_code: string, theme: string) =>
    callHost('Quorvane_Org', 'setOrgColorsTheme', { org_code, theme });

/** Opens the host's scanner, which does by itself what the code asks for. */
export const openQRC = () =>
    callHost('Quorvane_BarcodeScanner', 'scanner').then(
        () => undefined,
        // A user who scans nothing needs no message.
        () => undefined
    );

/** An empty answer counts as a failure. */
export const getShareItems = () =>
    callHost('Quorvane_WebView', 'getShareItems')
        .then(answer => answer ?? Promise.reject(''))
        .catch(told('获取分享弹出时显示的数据失败:'));

export const showShare = (options: ShareOptions) =>
    callHost('Quorvane_WebView', 'share', options).catch(only('分享到quorvane会话失败'));

export const wxShare = (options: OutsideShareOptions & { thumb?: string }) =>
    callHost('Quorvane_WebView', 'wxShare', options).catch(
        only(options.scene === 0 ? '分享到微信失败' : '分享到微信朋友圈失败')
    );

export const qqShare = (options: OutsideShareOptions & { thumb_media_id?: string }) =>
    callHost('Quorvane_WebView', 'qqShare', options).catch(
        only(options.scene === 0 ? '分享到QQ失败' : '分享到QQ空间失败')
    );

export const openWebView = (options: WebViewOptions) =>
    callHost('Quorvane_WebView', 'openWebView', options).catch(only('页面打开失败'));

export const copyText = (text: string) => callHost('Quorvane_WebView', 'copyText', { text }).catch(only('复制失败'));

/** The user's own names for people; none when the host doesn't tell. */
export const getAllUserRemarks = (): Promise<UserRemark[]> =>
    callHost('Quorvane_Contact', 'fetchUserRemarks', { all: true })
        .then(({ code, result }) => (code === 0 && result) || [])
        .catch(() => []);
