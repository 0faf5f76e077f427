/** The SDK's way to call the host: with a time-out, replies in one form, and answers made up while developing. */
import { deviceReady, shieldFor } from '../bridge/call';
import { hostGlobal, isInsideHost } from '../bridge/globals';
import type { ActionName, Arguments, Reply, ServiceName } from '../bridge/services';
import { logger } from './logger';

const TIMEOUT = 5000;

/** The names under which `mockData` knows the services. */
const MOCK_KEYS = {
    Quorvane_Image: 'image',
    Quorvane_Contact: 'contact',
    Quorvane_Auth: 'auth',
    Quorvane_WebView: 'webview',
    Quorvane_Email: 'email',
    Quorvane_Pay: 'pay',
    Quorvane_BarcodeScanner: 'barcode_scanner',
    Quorvane_DeviceInfo: 'device',
    Quorvane_Location: 'location',
    Quorvane_EventLog: 'eventlog',
    Quorvane_Files: 'file',
    Quorvane_NetInfo: 'netinfo',
    Quorvane_Network: 'network',
    Quorvane_LightApp: 'light_app',
    Quorvane_PublicClound: 'public_clound',
    Quorvane_AppStore: 'app_store',
    Quorvane_Config: 'config',
    Quorvane_Ploxen: 'ploxen',
    Quorvane_Login: 'login',
    Quorvane_Message: 'message',
    Quorvane_Dialog: 'dialog',
    Quorvane_BehaviorLog: 'behavior_log'
} as const;

type MockKey = (typeof MOCK_KEYS)[keyof typeof MOCK_KEYS];

/** A function per action that answers in the host's place; one that answers nothing leaves the call to the host. */
export type MockData = { [key in MockKey]?: Record<string, () => unknown> };

export interface SdkOptions {
    debug?: boolean;
    /** Milliseconds. */
    timeout?: number;
    mock?: boolean;
    mockData?: MockData;
}

let timeout = TIMEOUT;
let mockData: MockData | undefined;
let isReady = false;
let tellError: ((text: string) => void) | undefined;

export function init({ debug, timeout: wanted, mock, mockData: answers }: SdkOptions = {}) {
    if (debug) {
        logger.enable();
        logger.warn('当前 SDK 已开启调试模式');
    }
    if (typeof window === 'undefined') {
        logger.error('SDK 不支持非浏览器环境');

        return;
    }
    timeout = wanted || TIMEOUT;
    logger.warn(`当前 SDK 设置的超时时间为: ${timeout}ms`);
    if (mock) {
        mockData = answers ?? mockData ?? {};
    } else if (!isInsideHost()) {
        logger.error('请在 Quorvane APP 下打开页面');
    }
}

/** Resolves, and calls back, once the host can be called. */
export async function ready(callback?: () => void): Promise<void> {
    if (!isReady) {
        await deviceReady();
        logger.warn('SDK 已就绪');
        isReady = true;
    }
    callback?.();
}

/** Whoever comes last hears the failures of all calls. */
export function error(callback: (text: string) => void) {
    if (typeof callback === 'function') {
        tellError = callback;
    } else {
        logger.error('错误监听回调仅支持函数参数');
    }
}

/** A reply that came as JSON text is that value; every other one lies under `result`. `unwrap` reads both. */
export interface Answer<T> {
    result?: T;
}

type Unwrapped<T> = T extends { result: infer Inner } ? (keyof T extends 'result' ? Unwrapped<Inner> : T) : T;

/** What the host meant, however often it is wrapped: `const { confirm } = unwrap(await $q6e.dialog.showModal(…))`. */
export function unwrap<T>(answer: Answer<T>): Unwrapped<T> {
    let inner: any = answer;

    while (inner && typeof inner === 'object' && Object.keys(inner).join() === 'result') {
        inner = inner.result;
    }

    return inner;
}

function wrap(reply: unknown) {
    if (typeof reply === 'object' && reply !== null) {
        return { result: reply };
    }
    try {
        return JSON.parse(String(reply));
    } catch {
        return { result: reply };
    }
}

function mockAnswer(service: ServiceName, action: string) {
    const answer = mockData?.[MOCK_KEYS[service as keyof typeof MOCK_KEYS]]?.[action];

    if (!answer) {
        return;
    }
    logger.warn(`执行 ${service}.${action} Mock 调用`);
    try {
        return answer();
    } catch {
        logger.error(`执行 ${service}.${action} Mock 发生错误`);

        return {};
    }
}

function send(
    service: ServiceName,
    action: string,
    args: readonly unknown[],
    succeed: (reply: unknown) => void,
    fail: (reason: unknown) => void
) {
    const name = `${service}.${action}`;
    const uncover = shieldFor(service, action);
    const onFailure = (reason: unknown) => {
        uncover();
        logger.error(`${name} 接口调用失败`);
        tellError?.(`${name} 调用失败: ${reason}`);
        fail(reason);
    };
    const onSuccess = (reply: unknown) => {
        uncover();
        logger.warn(`${name} 调用成功`);
        succeed(reply);
    };

    ready()
        .then(() => {
            logger.warn(`准备调用 ${name}`);
            hostGlobal().exec(onSuccess, onFailure, service, action, args);
        })
        .catch(onFailure);
}

/**
 * `succeed` hears every answer of a channel, and one that comes after the time-out; the promise settles once. Calls
 * that wait for the user need `useTimeout` false.
 */
export function exec<S extends ServiceName, A extends ActionName<S>>(
    service: S,
    action: A,
    args: Arguments<S, A>,
    succeed?: (answer: Answer<Reply<S, A>>) => void,
    fail?: (reason: unknown) => void,
    useTimeout = true
): Promise<Answer<Reply<S, A>>> {
    const answer = new Promise<Answer<Reply<S, A>>>((resolve, reject) => {
        const mocked = mockAnswer(service, action);

        if (mocked) {
            resolve(mocked);

            return;
        }
        const refuse = (reason: unknown) => {
            clearTimeout(timer);
            reject(reason);
            fail?.(reason);
        };
        const onTimeout = () => {
            logger.warn(`${service}.${action} 接口调用响应超时，请重试`);
            refuse('接口调用超时');
        };
        const timer = useTimeout ? setTimeout(onTimeout, timeout) : undefined;

        send(
            service,
            action,
            args,
            reply => {
                const wrapped = wrap(reply);

                clearTimeout(timer);
                resolve(wrapped);
                succeed?.(wrapped);
            },
            refuse
        );
    });

    if (fail) {
        // Whoever hears of a failure by the callback may let the promise go.
        answer.catch(() => undefined);
    }

    return answer;
}

const ignore = () => undefined;

/** Tells the host something and waits for nothing; a failure reaches the error callback. */
export function execSync<S extends ServiceName, A extends ActionName<S>>(
    service: S,
    action: A,
    args: Arguments<S, A>
): void {
    logger.warn(`同步调用 ${service}.${action}`);
    send(service, action, args, ignore, ignore);
}
