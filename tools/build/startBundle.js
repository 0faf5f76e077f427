/**
 * Starts the phone's bundle as a host does, with native modules that are played here: no test runs what Metro makes.
 * Without a room the client has nothing to show, and asks its host to close it.
 */
import { readFileSync } from 'node:fs';
import { createContext, runInContext } from 'node:vm';

const TIME_LIMIT = 60_000;

const screen = { width: 1080, height: 1920, scale: 3, fontScale: 1, densityDpi: 480 };

const constants = {
    DeviceInfo: { Dimensions: { screenPhysicalPixels: screen, windowPhysicalPixels: screen } },
    PlatformConstants: { reactNativeVersion: { major: 0, minor: 0, patch: 0 }, Version: 34 }
};

/** Stored secrets that nobody has read would be lost with the next that is stored. */
let hasReadSecrets = false;

/** What would be missed only later on a phone, whose engine has less than this one. */
function findGap() {
    const { crypto, URL } = phone;

    return [
        [hasReadSecrets, 'the stored secrets are not read'],
        [crypto?.getRandomValues, 'there are no random values'],
        [Object.getOwnPropertyDescriptor(URL.prototype, 'hash')?.set, 'addresses can not be changed']
    ].find(([isThere]) => !isThere)?.[1];
}

/** What the client needs an answer from. */
const modules = {
    ExternalAPI: {
        sendEvent(name) {
            if (name === 'READY_TO_CLOSE') {
                const gap = findGap();

                gap ? fail(gap) : end("The phone's bundle starts and ends.");
            }
        }
    },
    LocaleDetector: { locale: 'en' },
    NativeMicrotasksCxx: { queueMicrotask },
    RNKeychainManager: {
        async getGenericPasswordForOptions() {
            hasReadSecrets = true;

            return false;
        }
    },
    RNAsyncStorage: { legacy_getAllKeys: async () => [], legacy_multiGet: async () => [] }
};

/** Takes every call. The platform's own modules answer at once, all others by a promise. */
const playModule = name =>
    new Proxy(
        { getConstants: () => constants[name] ?? {}, ...modules[name] },
        { get: (own, key) => own[key] ?? (() => (name.endsWith('Cxx') ? undefined : Promise.resolve())) }
    );

const played = new Proxy({}, { get: (known, name) => (known[name] ??= playModule(name)) });

let sendViewEvent;

/** Views are records here. The one that measures the screen must answer before anything is drawn in it. */
const views = {
    createChildSet: () => [],
    createNode(_tag, name, _root, _props, handle) {
        if (name === 'RNCSafeAreaProvider') {
            const insets = { bottom: 0, left: 0, right: 0, top: 0 };
            const frame = { x: 0, y: 0, width: 360, height: 640 };

            setImmediate(() => sendViewEvent(handle, 'topInsetsChange', { frame, insets }));
        }

        return {};
    },
    registerEventHandler(handler) {
        sendViewEvent = handler;
    }
};

function end(message, failed = false) {
    console.log(message);
    process.exit(failed ? 1 : 0);
}

const fail = error => end(`The phone's bundle fails: ${error?.stack ?? error?.message ?? error}`, true);

const phone = createContext({
    ...{
        clearImmediate,
        clearInterval,
        clearTimeout,
        performance,
        queueMicrotask,
        setImmediate,
        setInterval,
        setTimeout
    },
    nativeFabricUIManager: new Proxy(views, { get: (own, key) => own[key] ?? (() => ({})) }),
    nativeLoggingHook() {},
    nativeModuleProxy: played,
    requestAnimationFrame: draw => setTimeout(draw, 16),
    RN$Bridgeless: true,
    RN$handleException: fail,
    RN$LegacyInterop_UIManager_getConstants: () => ({}),
    RN$LegacyInterop_UIManager_getConstantsForViewManager: () => ({}),
    RN$registerCallableModule() {},
    __turboModuleProxy: name => played[name]
});

phone.global = phone;
process.on('uncaughtException', fail);
process.on('unhandledRejection', fail);
setTimeout(() => end("The client in the phone's bundle does not start.", true), TIME_LIMIT);
runInContext(readFileSync(process.argv[2], 'utf8'), phone, { filename: process.argv[2] });
phone.RN$AppRegistry.runApplication('App', { fabric: true, initialProps: {}, rootTag: 1 });
