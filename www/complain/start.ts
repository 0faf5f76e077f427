/** Nothing reaches a server before the host has accepted this page. */
import type { BusinessUser, DeviceInfo, LightAppConfig } from '../foundation/bridge/services';
import { $q6e, unwrap } from '../foundation/sdk';
import { logs, showToast } from './host';
import { getRandomStr, getSignature } from './rules/signature';
import { SETTINGS, type Settings } from './settings';

/** A server may verify the signature, and requests wait for slow networks. */
const TIMEOUT = 100_000;
/** The start waits so long for what it can do without. */
const PATIENCE = 5000;

export interface Common extends Omit<Settings, 'sdk'> {
    /** The platform's own API. */
    apiUrl: string;
    /** The whole address of one of the settings. */
    place(address: string): string;
    /** The host need not know these two, or may tell them late. */
    userInfo?: BusinessUser;
    deviceInfo?: DeviceInfo;
}

async function getConfig(): Promise<LightAppConfig> {
    const answer = await $q6e.exec('Quorvane_LightApp', 'getConfig', [
        '_ApiUrl',
        'shakeUrl',
        'colleagueCircleUrl',
        '_AdminUrl',
        'scheduleUrl',
        '_Environment',
        '_COVID_19'
    ]);

    logs('appUrls', answer);

    return unwrap(answer) ?? {};
}

async function jssdkAuth(access: Settings['sdk'] | undefined) {
    if (!access) {
        throw new Error('No credentials for this environment');
    }
    const { access_key, access_secret } = access;
    const nonce = getRandomStr(6);
    const timestamp = String(Date.now());
    const signature = getSignature(access_secret, nonce, timestamp);

    $q6e.init({ debug: false, timeout: TIMEOUT });
    const answered = $q6e.config({ access_key, nonce, timestamp, signature, debug: true });

    $q6e.error(text => {
        // Else a log that fails would be logged, again and again.
        if (!text.startsWith('Quorvane_EventLog')) {
            logs('SDK API 异常', text);
        }
    });
    const [answer] = await Promise.all([answered, $q6e.ready(() => logs('Ready 触发'))]);
    const result = unwrap(answer);

    if (Number(result?.code ?? Number.NaN) !== 0) {
        throw new Error('Authentication failed');
    }

    return result;
}

async function getUserInfo() {
    logs('获取登录用户信息');

    return unwrap(await $q6e.exec('Quorvane_Ploxen', 'getUserInfo', []));
}

async function getDeviceInfo() {
    const answer = await $q6e.device.getDeviceInfo();

    logs('设备信息', answer);

    return unwrap(answer);
}

/** There once `whenStarted()` has resolved. */
export let common: Common;

async function bootstrapApp() {
    const { _ApiUrl: apiUrl = '', _Environment = '' } = await getConfig();
    const settings = SETTINGS[_Environment];

    try {
        logs('鉴权成功', await jssdkAuth(settings?.sdk));
    } catch (error) {
        logs('鉴权失败', error);
        showToast('服务错误');
        throw error;
    }
    const { sdk, ...addresses } = settings!;
    common = {
        ...addresses,
        apiUrl,
        place: address => new URL(address, apiUrl || location.href).href
    };

    const fail = (error: unknown) => logs('获取用户信息错误', error);
    const told = Promise.all([
        getUserInfo()
            .then(user => (common.userInfo = user))
            .catch(fail),
        getDeviceInfo()
            .then(device => (common.deviceInfo = device))
            .catch(fail)
    ]);

    await Promise.race([told, new Promise(resolve => setTimeout(resolve, PATIENCE))]);

    return common;
}

let started: Promise<Common> | undefined;

/** Starts the app with the first call. It rejects when the host does not take the page, until that is loaded anew. */
export function whenStarted() {
    started ??= bootstrapApp();

    return started;
}
