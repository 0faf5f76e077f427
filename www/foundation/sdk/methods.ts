import { callHost, listenHost, onHostEvent } from '../bridge/call';
import { isInsideHost, type UploadOptions } from '../bridge/globals';
import type { ChannelMessage, HostButton, SearchBarMessage } from '../bridge/services';
import { type Answer, exec, execSync } from './core';
import { download, FileUpload, toBase64, type UploadRequest } from './files';
import { AS_GIVEN, ask, askUser, type Callbacks, listen, tell } from './method';

/** Marks an option without a default. */
const none = undefined;
const FILE_LIMIT = { max_select_count: 9, single_select_size: -1, total_select_size: -1 };

export const image = {
    takePicture: askUser('Quorvane_Image', 'takePicture', { editable: false, auto_upload: none }),
    takePhotoAndAddWaterMark: askUser('Quorvane_Image', 'takePhotoAndAddWaterMark', {
        content: none,
        font_size: none,
        color: none,
        mark_disable: none,
        time_enable: none,
        location_enable: none
    }),
    saveImages: askUser('Quorvane_Image', 'saveImages', AS_GIVEN),
    showImages: tell('Quorvane_Image', 'showImages', AS_GIVEN),
    chooseImages: askUser('Quorvane_Image', 'chooseImages', {
        multiple: false,
        imageKeys: [],
        auto_upload: false,
        file_limit: FILE_LIMIT
    }),
    actionForLongPressImage: tell('Quorvane_Image', 'actionForLongPressImage', AS_GIVEN),
    cleanCompressImage: tell('Quorvane_Image', 'cleanCompressImage'),
    toBase64
};

export const contact = {
    getSingleContact: askUser('Quorvane_Contact', 'getContact', { hideMe: false, filterSenior: 1 }),
    getContacts: askUser('Quorvane_Contact', 'getContacts', { selectedContacts: [], hideMe: false, filterSenior: 1 }),
    getEmployeesFromCurrentOrg: askUser('Quorvane_Contact', 'getEmployeesFromCurrentOrg', {
        selectedEmpList: [],
        hideMe: false,
        filterSenior: 1
    }),
    selectContacts: askUser('Quorvane_Contact', 'selectContacts', {
        filterSenior: 1,
        maxCount: -1,
        selectedUsers: [],
        selectedEmployees: []
    }),
    getMobileContacts: ask('Quorvane_Contact', 'getMobileContacts')
};

export const location = { getLocation: ask('Quorvane_Location', 'getLocation') };

export const device = {
    getDeviceInfo: ask('Quorvane_DeviceInfo', 'getDeviceInfo'),
    getIpAddress: ask('Quorvane_DeviceInfo', 'getIpAddress'),
    getPedometerData: ask('Quorvane_DeviceInfo', 'getPedometerData'),
    getAppInfo: ask('Quorvane_PublicClound', 'getAppInfo')
};

export const eventLog = {
    getEventLogs: ask('Quorvane_EventLog', 'getEventLogs', AS_GIVEN),
    getTodayUseDuration: ask('Quorvane_EventLog', 'getTodayUseDuration')
};

export const file = {
    chooseFiles: askUser('Quorvane_Files', 'chooseFiles', { multiple: false, file_keys: [], file_limit: FILE_LIMIT }),
    isFileExist: askUser('Quorvane_Files', 'isFileExist', AS_GIVEN),
    openFileDetail: tell('Quorvane_Files', 'showFile', AS_GIVEN),
    readFile: tell('Quorvane_Files', 'readFile', AS_GIVEN),
    getFilePath: ask('Quorvane_Files', 'getUserFilePath', AS_GIVEN),
    download,
    upload: (request: UploadRequest, settings?: UploadOptions) => new FileUpload(settings).upload(request),
    FileUpload
};

export const network = {
    getWifiInfo: ask('Quorvane_NetInfo', 'getWifiInfo'),
    request: ask('Quorvane_Network', 'request', AS_GIVEN),
    authRequest: ask('Quorvane_Network', 'authRequest', AS_GIVEN),
    assembleAuthUrl: ask('Quorvane_Network', 'assembleAuthUrl', AS_GIVEN)
};

export const scan = {
    scanner: askUser('Quorvane_BarcodeScanner', 'scanner'),
    voiceToText: askUser('Quorvane_WebView', 'voiceToText'),
    copyText: (text: string) => execSync('Quorvane_WebView', 'copyText', [{ text }])
};

export const email = {
    openEmail: askUser('Quorvane_Email', 'openEmail'),
    writeEmail: askUser('Quorvane_Email', 'writeEmail', AS_GIVEN)
};

export const auth = {
    getUserTicket: ask('Quorvane_Auth', 'getUserTicket'),
    biometric: ask('Quorvane_LightApp', 'routeBiometricAuthenticationLock')
};

function bindLifeCycle(name: 'pause' | 'resume', callback: () => void) {
    if (!isInsideHost()) {
        return;
    }
    if (/iphone/i.test(navigator.userAgent)) {
        onHostEvent(name, callback);
    } else {
        listenHost('CoreAndroid', 'messageChannel', [], ({ action }) => action === name && callback());
    }
}

/** Each binding opens a channel of its own, so whoever binds twice is called twice. */
export const event = {
    bindBackButtonEvent(callback: () => void) {
        callHost('Quorvane_WebView', 'overrideBack', true).catch(() => undefined);
        listenHost('Quorvane_WebView', 'messageChannel', [], ({ action }) => action === 'back' && callback());
    },
    bindPauseEvent: (callback: () => void) => bindLifeCycle('pause', callback),
    bindResumeEvent: (callback: () => void) => bindLifeCycle('resume', callback),
    bindMessageChannel(callback: (message: ChannelMessage) => void) {
        listenHost('Quorvane_WebView', 'messageChannel', [], callback);
    }
};

export const inApp = {
    route: askUser('Quorvane_AppStore', 'route', { scheme_url: none }),
    searchInApp: tell('Quorvane_Contact', 'searchInApp'),
    showAppChatViewById: tell('Quorvane_Contact', 'showAppChatView', {
        app_id: none,
        domain_id: none,
        org_id: none,
        session_type: none
    }),
    showAppListById: tell('Quorvane_AppStore', 'showAppListById', { org_id: none })
};

export const chat = {
    openDiscussionById: tell('Quorvane_Contact', 'openDiscussionById', AS_GIVEN),
    createDiscussionChat: tell('Quorvane_Contact', 'createDiscussionChat'),
    selectDiscussionMembers: askUser('Quorvane_Contact', 'selectDiscussionMembers', {
        discussion_id: none,
        members_selected: []
    }),
    showUserChatViewByUser: askUser('Quorvane_Contact', 'showUserChatViewByUser', AS_GIVEN)
};

export const user = {
    getCurrentUserInfo: ask('Quorvane_Contact', 'getCurrentUserInfo', { needEmpInfo: false }),
    getCurrentEmployeeInfo: ask('Quorvane_Contact', 'getCurrentEmployeeInfo', { orgCode: '' }),
    getUserInfoByUserId: ask('Quorvane_Contact', 'getUserInfoByUserId', AS_GIVEN),
    showUserInfoByUsername: askUser('Quorvane_Contact', 'showUserInfoByUsername', AS_GIVEN)
};

interface SearchBar extends Callbacks<Answer<SearchBarMessage>> {
    hint?: string;
    cancelMode?: string;
}

export const header = {
    /** One list of buttons for each place in the title bar; more than one button make a menu. */
    rightButtons: ({ items }: { items: HostButton[][] }) => execSync('Quorvane_WebView', 'rightButtons', items),
    setTitle: (title: string) => execSync('Quorvane_WebView', 'title', [title]),
    visibleLeftButton: tell('Quorvane_WebView', 'visibleLeftButton', AS_GIVEN),
    clearLeftButton: tell('Quorvane_WebView', 'clearLeftButton'),
    clearRightButtons: tell('Quorvane_WebView', 'clearRightButtons'),
    /** `method` is script text, such as "goback()". */
    leftButton: ({ method }: { method: string }) => execSync('Quorvane_WebView', 'leftButton', [method]),
    navigation: {
        lock: () => execSync('Quorvane_WebView', 'navigation', ['lock']),
        unlock: () => execSync('Quorvane_WebView', 'navigation', ['unlock'])
    },
    changeLeftButton: ({ items }: { items: HostButton[] }) => execSync('Quorvane_WebView', 'changeLeftButton', [items]),
    /** `success` hears all that the user does in the bar. */
    showSearchBar: ({ hint, cancelMode, success, fail }: SearchBar = {}) =>
        exec(
            'Quorvane_WebView',
            'searchBar',
            [{ visible: true, hint: hint || '', cancel_mode: cancelMode || 'reset' }],
            success,
            fail,
            false
        ),
    hideSearchBar: () => execSync('Quorvane_WebView', 'searchBar', [{ visible: false }])
};

const share = tell('Quorvane_WebView', 'share', {
    url: none,
    title: none,
    cover_media_id: '',
    cover_url: '',
    scope: none,
    summary: none,
    directly: '',
    direct_session: none
});

export const webview = {
    addWaterMask: tell('Quorvane_WebView', 'addWaterMask', AS_GIVEN),
    changeOrientation: tell('Quorvane_WebView', 'changeOrientation', AS_GIVEN),
    exit: tell('Quorvane_WebView', 'exit'),
    openWebView: tell('Quorvane_WebView', 'openWebView', {
        url: none,
        title: none,
        use_android_webview: false,
        use_system_webview: false,
        display_mode: '',
        mute_config: []
    }),
    removeWaterMask: tell('Quorvane_WebView', 'removeWaterMask'),
    /** Older pages spell `directly` as `dicrectly`. */
    share: (options: Parameters<typeof share>[0] & { dicrectly?: string } = {}) =>
        share({ ...options, directly: options.directly || options.dicrectly }),
    wxShare: tell('Quorvane_WebView', 'wxShare', {
        app_id: none,
        title: none,
        type: none,
        description: none,
        thumb: none,
        scene: none,
        data: none
    }),
    registerShakeListener: tell('Quorvane_WebView', 'registerShakeListener'),
    unregisterShakeListener: tell('Quorvane_WebView', 'unregisterShakeListener')
};

/** Presents the page to the host, which answers the code 0 when it accepts the signature. */
export const config = Object.assign(ask('Quorvane_Config', 'config', AS_GIVEN), {
    ready: listen('Quorvane_Config', 'ready'),
    checkApi: ask('Quorvane_Config', 'checkApi', AS_GIVEN)
});

export const ploxen = {
    getLoginState: ask('Quorvane_Login', 'getLoginStatus'),
    checkLogin: ask('Quorvane_Login', 'checkLogin'),
    watchStatusChanged: listen('Quorvane_Login', 'watchStatusChanged'),
    unwatchStatusChanged: askUser('Quorvane_Login', 'unwatchStatusChanged'),
    selectMessages: askUser('Quorvane_Message', 'selectMessages', { delivery_ids: none, session_id: none }),
    showMultipartMessage: askUser('Quorvane_Message', 'showMultipartMessage', { multipart_message: none }),
    checkBizIntegrity: ask('Quorvane_Ploxen', 'checkBizIntegrity'),
    okBizIntegrity: ask('Quorvane_Ploxen', 'okBizIntegrity', AS_GIVEN),
    buryingPoint: ask('Quorvane_BehaviorLog', 'commonEvent', AS_GIVEN),
    getKeyboardInfo: ask('Quorvane_DeviceInfo', 'getKeyboardInfo'),
    watchKeyboardChanged: listen('Quorvane_DeviceInfo', 'setKeyboardInfoListener')
};

export const dialog = {
    showLoading: tell('Quorvane_Dialog', 'showLoading', AS_GIVEN),
    hideLoading: tell('Quorvane_Dialog', 'hideLoading'),
    showToast(options: { title: string; duration?: number }) {
        // Callers read the time that was really used from their own record.
        options.duration ||= 3000;
        execSync('Quorvane_Dialog', 'showToast', [options as { title: string; duration: number }]);
    },
    showActionSheet: askUser('Quorvane_Dialog', 'showActionSheet', AS_GIVEN),
    showModal: askUser('Quorvane_Dialog', 'showModal', AS_GIVEN)
};
