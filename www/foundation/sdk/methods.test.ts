import { afterAll, beforeAll, expect, test } from 'vitest';

import { playHost, type TestHost } from '../bridge/testHost';
import { $q6e } from '.';

const button = { icon: '-1', title: 'Done', action: 'js', value: 'done()' };
const limits = '"file_limit":{"max_select_count":9,"single_select_size":-1,"total_select_size":-1}';

/** Each method with its arguments, and the call as the host gets it: service, action and argument list. */
const table: [method: string, args: unknown[], sent: string][] = [
    ['config', [{ access_key: 'k', debug: true }], 'Config config [{"access_key":"k","debug":true}]'],
    ['config.ready', [], 'Config ready []'],
    ['config.checkApi', [{ list: [] }], 'Config checkApi [{"list":[]}]'],

    ['image.takePicture', [{ autoUpload: true }], 'Image takePicture [{"editable":false,"auto_upload":true}]'],
    [
        'image.takePhotoAndAddWaterMark',
        [{ content: 'Site', fontSize: 0, timeEnable: true }],
        'Image takePhotoAndAddWaterMark [{"content":"Site","font_size":0,"time_enable":true}]'
    ],
    ['image.saveImages', [{ mediaId: 'm', success() {}, fail() {} }], 'Image saveImages [{"mediaId":"m"}]'],
    ['image.showImages', [{ urls: ['u'], position: 0 }], 'Image showImages [{"urls":["u"],"position":0}]'],
    [
        'image.chooseImages',
        [{ editable: true, medias: [], imageKeys: ['k'] }],
        `Image chooseImages [{"multiple":false,"imageKeys":["k"],"auto_upload":false,${limits}}]`
    ],
    ['image.actionForLongPressImage', [{ url: 'u' }], 'Image actionForLongPressImage [{"url":"u"}]'],
    ['image.cleanCompressImage', [], 'Image cleanCompressImage []'],

    ['contact.getSingleContact', [], 'Contact getContact [{"hideMe":false,"filterSenior":1}]'],
    [
        'contact.getContacts',
        [{ selectedContacts: null }],
        'Contact getContacts [{"selectedContacts":[],"hideMe":false,"filterSenior":1}]'
    ],
    [
        'contact.getEmployeesFromCurrentOrg',
        [{ hideMe: true }],
        'Contact getEmployeesFromCurrentOrg [{"selectedEmpList":[],"hideMe":true,"filterSenior":1}]'
    ],
    [
        'contact.selectContacts',
        [{ filterSenior: 0, maxCount: 0 }],
        'Contact selectContacts [{"filterSenior":1,"maxCount":-1,"selectedUsers":[],"selectedEmployees":[]}]'
    ],
    ['contact.getMobileContacts', [{ success() {} }], 'Contact getMobileContacts []'],

    ['location.getLocation', [], 'Location getLocation []'],
    ['device.getDeviceInfo', [], 'DeviceInfo getDeviceInfo []'],
    ['device.getIpAddress', [], 'DeviceInfo getIpAddress []'],
    ['device.getPedometerData', [], 'DeviceInfo getPedometerData []'],
    ['device.getAppInfo', [], 'PublicClound getAppInfo []'],
    ['eventLog.getEventLogs', [{ day: 1 }], 'EventLog getEventLogs [{"day":1}]'],
    ['eventLog.getTodayUseDuration', [], 'EventLog getTodayUseDuration []'],

    [
        'file.chooseFiles',
        [{ multiple: true, fileLimit: { singleSelectSize: 5, maxSelectCount: 0 } }],
        `Files chooseFiles [{"multiple":true,"file_keys":[],${limits.replace('-1', '5')}}]`
    ],
    ['file.isFileExist', [{ key: 'k' }], 'Files isFileExist [{"key":"k"}]'],
    ['file.openFileDetail', [{ key: 'k' }], 'Files showFile [{"key":"k"}]'],
    ['file.readFile', [{ key: 'k' }], 'Files readFile [{"key":"k"}]'],
    ['file.getFilePath', [{}], 'Files getUserFilePath [{}]'],

    ['network.getWifiInfo', [], 'NetInfo getWifiInfo []'],
    ['network.request', [{ url: '/a', method: 'GET' }], 'Network request [{"url":"/a","method":"GET"}]'],
    ['network.authRequest', [{ url: '/a', fail() {} }], 'Network authRequest [{"url":"/a"}]'],
    ['network.assembleAuthUrl', [{ media_ids: ['m'] }], 'Network assembleAuthUrl [{"media_ids":["m"]}]'],

    ['scan.scanner', [], 'BarcodeScanner scanner []'],
    ['scan.voiceToText', [], 'WebView voiceToText []'],
    ['scan.copyText', ['text'], 'WebView copyText [{"text":"text"}]'],
    ['email.openEmail', [], 'Email openEmail []'],
    ['email.writeEmail', [{ to: 'a@b.c' }], 'Email writeEmail [{"to":"a@b.c"}]'],
    ['auth.getUserTicket', [], 'Auth getUserTicket []'],
    ['auth.biometric', [], 'LightApp routeBiometricAuthenticationLock []'],

    ['event.bindBackButtonEvent', [() => {}], 'WebView overrideBack [true]; WebView messageChannel []'],
    ['event.bindPauseEvent', [() => {}], 'CoreAndroid messageChannel []'],
    ['event.bindResumeEvent', [() => {}], 'CoreAndroid messageChannel []'],
    ['event.bindMessageChannel', [() => {}], 'WebView messageChannel []'],

    ['inApp.route', [{ schemeUrl: 's' }], 'AppStore route [{"scheme_url":"s"}]'],
    ['inApp.searchInApp', [{ ignored: 1 }], 'Contact searchInApp []'],
    [
        'inApp.showAppChatViewById',
        [{ appId: 'a', domainId: 'd', orgId: 'o', sessionType: 0 }],
        'Contact showAppChatView [{"app_id":"a","domain_id":"d","org_id":"o","session_type":0}]'
    ],
    ['inApp.showAppListById', [{ orgId: 'o' }], 'AppStore showAppListById [{"org_id":"o"}]'],
    ['chat.openDiscussionById', [{ id: 'd' }], 'Contact openDiscussionById [{"id":"d"}]'],
    ['chat.createDiscussionChat', [], 'Contact createDiscussionChat []'],
    [
        'chat.selectDiscussionMembers',
        [{ discussionId: 'd' }],
        'Contact selectDiscussionMembers [{"discussion_id":"d","members_selected":[]}]'
    ],
    ['chat.showUserChatViewByUser', [{ userId: 'u' }], 'Contact showUserChatViewByUser [{"userId":"u"}]'],
    ['user.getCurrentUserInfo', [], 'Contact getCurrentUserInfo [{"needEmpInfo":false}]'],
    ['user.getCurrentEmployeeInfo', [], 'Contact getCurrentEmployeeInfo [{"orgCode":""}]'],
    ['user.getUserInfoByUserId', [{ user_id: 'u' }], 'Contact getUserInfoByUserId [{"user_id":"u"}]'],
    ['user.showUserInfoByUsername', [{ username: 'u' }], 'Contact showUserInfoByUsername [{"username":"u"}]'],

    ['header.rightButtons', [{ items: [[button]] }], `WebView rightButtons [[${JSON.stringify(button)}]]`],
    ['header.setTitle', ['标题'], 'WebView title ["标题"]'],
    ['header.visibleLeftButton', [{ showBack: false }], 'WebView visibleLeftButton [{"showBack":false}]'],
    ['header.clearLeftButton', [], 'WebView clearLeftButton []'],
    ['header.clearRightButtons', [], 'WebView clearRightButtons []'],
    ['header.leftButton', [{ method: 'goback()' }], 'WebView leftButton ["goback()"]'],
    ['header.navigation.lock', [], 'WebView navigation ["lock"]'],
    ['header.navigation.unlock', [], 'WebView navigation ["unlock"]'],
    ['header.changeLeftButton', [{ items: [button] }], `WebView changeLeftButton [[${JSON.stringify(button)}]]`],
    ['header.showSearchBar', [], 'WebView searchBar [{"visible":true,"hint":"","cancel_mode":"reset"}]'],
    ['header.hideSearchBar', [], 'WebView searchBar [{"visible":false}]'],

    ['webview.addWaterMask', [{ content: 'Anna' }], 'WebView addWaterMask [{"content":"Anna"}]'],
    ['webview.changeOrientation', [{ to: 'landscape' }], 'WebView changeOrientation [{"to":"landscape"}]'],
    ['webview.exit', [], 'WebView exit []'],
    [
        'webview.openWebView',
        [{ url: 'u', title: 't' }],
        'WebView openWebView [{"url":"u","title":"t","use_android_webview":false,"use_system_webview":false,"display_mode":"","mute_config":[]}]'
    ],
    ['webview.removeWaterMask', [], 'WebView removeWaterMask []'],
    [
        'webview.share',
        [{ url: 'u', dicrectly: 'q6e_contact' }],
        'WebView share [{"url":"u","cover_media_id":"","cover_url":"","directly":"q6e_contact"}]'
    ],
    ['webview.wxShare', [{ appId: 'a', scene: 0 }], 'WebView wxShare [{"app_id":"a","scene":0}]'],
    ['webview.registerShakeListener', [], 'WebView registerShakeListener []'],
    ['webview.unregisterShakeListener', [], 'WebView unregisterShakeListener []'],

    ['ploxen.getLoginState', [], 'Login getLoginStatus []'],
    ['ploxen.checkLogin', [], 'Login checkLogin []'],
    ['ploxen.watchStatusChanged', [], 'Login watchStatusChanged []'],
    ['ploxen.unwatchStatusChanged', [], 'Login unwatchStatusChanged []'],
    [
        'ploxen.selectMessages',
        [{ delivery_ids: ['1'], session_id: 's', success() {} }],
        'Message selectMessages [{"delivery_ids":["1"],"session_id":"s"}]'
    ],
    [
        'ploxen.showMultipartMessage',
        [{ multipart_message: '[]' }],
        'Message showMultipartMessage [{"multipart_message":"[]"}]'
    ],
    ['ploxen.checkBizIntegrity', [], 'Ploxen checkBizIntegrity []'],
    ['ploxen.okBizIntegrity', [{ a: 1 }], 'Ploxen okBizIntegrity [{"a":1}]'],
    ['ploxen.buryingPoint', [{ event: 'tap' }], 'BehaviorLog commonEvent [{"event":"tap"}]'],
    ['ploxen.getKeyboardInfo', [], 'DeviceInfo getKeyboardInfo []'],
    ['ploxen.watchKeyboardChanged', [], 'DeviceInfo setKeyboardInfoListener []'],

    ['dialog.showLoading', [{ title: '', block: true }], 'Dialog showLoading [{"title":"","block":true}]'],
    ['dialog.hideLoading', [], 'Dialog hideLoading []'],
    ['dialog.showToast', [{ title: 'Saved' }], 'Dialog showToast [{"title":"Saved","duration":3000}]'],
    ['dialog.showActionSheet', [{ items: ['a'] }], 'Dialog showActionSheet [{"items":["a"]}]'],
    ['dialog.showModal', [{ title: 'Sure?' }], 'Dialog showModal [{"title":"Sure?"}]']
];

let host: TestHost;

beforeAll(() => {
    host = playHost();
});
afterAll(() => host.restore());

test.each(table)('%s', async (method, args, sent) => {
    const path = method.split('.');
    const run = path.reduce<any>((at, name) => at[name], $q6e);

    host.calls.length = 0;
    run(...args);
    await new Promise(resolve => setTimeout(resolve));
    expect(
        host.calls
            .map(call => `${call.service.replace('Quorvane_', '')} ${call.action} ${JSON.stringify(call.args)}`)
            .join('; ')
    ).toBe(sent);
});

test('no method is missing in the table', () => {
    const CORE = ['init', 'ready', 'error', 'exec', 'execSync'];
    const LOCAL = ['image.toBase64', 'file.download', 'file.upload', 'file.FileUpload'];
    const found: string[] = [];
    const collect = (group: any, path = '') => {
        for (const name of Object.keys(group)) {
            if (typeof group[name] === 'function') {
                found.push(path + name);
            }
            collect(group[name], `${path + name}.`);
        }
    };

    collect($q6e);
    expect(found.sort()).toEqual([...CORE, ...LOCAL, ...table.map(([method]) => method)].sort());
});
