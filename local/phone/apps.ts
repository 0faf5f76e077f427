/*
 * Lists the apps and test pages of the simulated phone as plain data: names in two languages, an
 * icon, a colour and the page to open. Two small helpers build the entries and fix the group. The
 * list also serves when addresses are resolved, where a path counts as an app's route if its first
 * folder is that of a page listed here.
 */
import { ORGANIZATION } from '../servers/people';
import type { IconName } from './ui/icons';

/** Stands for the user id of whoever holds the phone. */
export const ME = 'ME';

export interface PhoneApp {
    name: string;
    /** Chinese name. */
    zh: string;
    icon: IconName;
    color: string;
    /** Page and route below the build output. */
    page: string;
    /**
     * Test pages are kept apart from the apps by this alone; both are entries of the same list.
     */
    group: 'apps' | 'testPages';
}

/**
 * The page is given without a leading slash: "archive/index.html" becomes
 * "/www/archive/index.html". Resolving an address compares the start of this path, so
 * "/register/#/welcome" is known as a route because an entry begins with "/www/register/". A
 * doubled slash would break that match.
 */
const app = (name: string, zh: string, icon: IconName, color: string, page: string): PhoneApp => ({
    name,
    zh,
    icon,
    color,
    page: `/www/${page}`,
    group: 'apps'
});

/**
 * Test pages share one icon and colour, so an entry needs just its names and page. Those directly
 * below the build output, such as "shake.html", have no folder and so add no route.
 */
const test = (name: string, zh: string, page: string): PhoneApp => ({
    name,
    zh,
    icon: 'flask',
    color: '#6b7280',
    page: `/www/${page}`,
    group: 'testPages'
});

/** What the home screen shows, as far as it is built. */
export const apps: PhoneApp[] = [
    app('Circle', '同事圈', 'ring', '#d9822b', 'colleague-circle/main/index.html'),
    app('Schedule', '日程', 'calendar', '#2f855a', 'schedule_fontend/main/index.html?fullscreen=1'),
    app('Organization', '组织管理', 'building', '#3056d3', `organization/#/management?orgcode=${ORGANIZATION}`),
    app('App store', '应用中心', 'grid', '#7c4dbd', `appstore/index.html?userid=${ME}&orgid=${ORGANIZATION}`),
    app(
        'Solutions',
        '行业方案',
        'layers',
        '#0e7c86',
        `appstore/index.html?userid=${ME}&orgid=${ORGANIZATION}&isIsv=true`
    ),
    app(
        'App permissions',
        '应用权限',
        'gear',
        '#8a6d3b',
        `appstore/index_authority.html?orgid=${ORGANIZATION}&appid=app-calendar`
    ),
    app('Friends', '新朋友', 'people', '#0e7c86', 'friend/index.html#/approval?from=main'),
    app('Feedback', '意见反馈', 'chat', '#c4314b', 'complain/index.html#/feedback'),
    app(
        'Report messages',
        '投诉消息',
        'flag',
        '#a4262c',
        'complain/index.html#/complain?type=message&delivery_ids=message-1_message-2&session_id=session-1'
    ),
    app('Preview', '文档预览', 'file', '#4a6fa5', 'archive/index.html'),
    app('Phone contacts', '通讯录', 'person', '#287d3c', 'friend/index.html#/contact-list'),
    app('Registration', '注册', 'door', '#8a6d3b', 'register/index.html#/register?type=0&phone=13911110000'),
    app('Welcome', '欢迎使用', 'check', '#5a67b8', 'register/index.html#/welcome'),
    app('Invitation', '邀请', 'share', '#b83280', 'share/index.html#/ORG?id=welcome&from=client-anna'),
    test('Bridge', '桥接测试', 'index.html'),
    test('Shake', '摇一摇', 'shake.html'),
    test('Capture', '拍摄', 'capture.html'),
    test('JS-SDK', 'JS-SDK', 'js-sdk.html'),
    test('SDK in frame', 'SDK 内嵌页', 'js-sdk-frame.html'),
    test('Open window', '打开窗口', 'open-window.html'),
    test('Close window', '关闭窗口', 'close-window.html'),
    test('Audio', '语音', 'audio.html'),
    test('Portal widgets', '门户组件', 'complain-widgets.html'),
    test('Framework', '框架演示', 'schedule_fontend/wispadore-framework/index.html?fullscreen=1')
];
