/** One link for each service of the host that light apps use, to try them by hand. */
import { render } from 'preact';

import { callHost } from '../foundation/bridge/call';
import { hostGlobal } from '../foundation/bridge/globals';
import type { HostButton } from '../foundation/bridge/services';
import { listenToBackKey, onBackKey } from '../foundation/page/backKey';
import { publish } from '../foundation/page/hooks';
import { Row } from '../foundation/ui';
import { mask, readable } from './readable';

import './style.css';

const OLDER = '调用失败:';
const OTHER = '发生错误:';
const WITHOUT_REASON = '调用失败';

const log: string[] = [];

function write(line: string) {
    log.unshift(line);
    draw();
}

interface Test {
    text: string;
    /** The page function that the link runs. */
    name: string;
    run(): void;
}

/** A link whose reply is shown in a message, in the log, or not at all. */
function test(
    text: string,
    name: string,
    show: 'alert' | 'log' | 'ignore',
    failure: string,
    call: () => Promise<unknown>
): Test {
    const succeed = (reply: unknown) => {
        const told = /token/i.test(name) ? mask(String(reply)) : readable(reply);

        if (show === 'alert') {
            alert(told);
        } else if (show === 'log') {
            write(`${text}: ${told}`);
        }
    };
    const fail = (error: unknown) => alert(failure === WITHOUT_REASON ? failure : `${failure}${error}`);

    return { text, name, run: () => void call().then(succeed, fail) };
}

function photo() {
    try {
        hostGlobal().camera.getPicture(
            data => alert(`PHOTO SUCCESS: ${data.slice(0, 40)}… (${Math.round(data.length / 1024)} KB)`),
            message => alert(`Failed because: ${message}`),
            { quality: 50 }
        );
    } catch (error) {
        alert(`Failed because: ${(error as Error).message}`);
    }
}

const button = (icon: string, title: string, action: HostButton['action'], value: string): HostButton => ({
    icon,
    title,
    action,
    value
});

const groups = [
    [button('1', '更多', 'list', ''), button('2', 'aaa', 'js', 'photo'), button('3', 'bbb', 'js', 'takePhoto')],
    [button('4', ' ', 'list', ''), button('5', 'aaa', 'js', 'photo')],
    [button('6', ' ', 'js', 'goback()')]
];

const links: (Test | { text: string; address: string })[] = [
    test('BarcodeScanner', 'getBarcodeScanner', 'alert', OTHER, () => callHost('Quorvane_BarcodeScanner', 'scanner')),
    test('获取evmire配置', 'getConfig', 'alert', OLDER, () => callHost('evmire', 'getConfig')),
    test('获取地理位置信息', 'getLocation', 'alert', WITHOUT_REASON, () => callHost('location', 'getLocation')),
    test('获取当前登录用户', 'getUserInfo', 'alert', WITHOUT_REASON, () => callHost('evmire', 'getUserInfo')),
    test('获取UserToken', 'getUserToken', 'alert', OLDER, () => callHost('evmire', 'getUserToken')),
    test('获取AccessToken', 'getAccessToken', 'alert', OLDER, () => callHost('evmire', 'getAccessToken')),
    test('accessToken失效通知', 'accessTokenFail', 'ignore', OLDER, () => callHost('evmire', 'accessTokenFail')),
    { text: '拍照返回', name: 'photo', run: photo },
    test('获取联系人', 'getContactList', 'alert', WITHOUT_REASON, () => callHost('contact', 'getContactList')),
    test('显示联系人详情信息(ukao612542)', 'showContact', 'alert', WITHOUT_REASON, () =>
        callHost('contact', 'showUserInfoByUsername', { username: 'ukao612542' })
    ),
    test('退出轻应用', 'exit', 'ignore', OLDER, () => callHost('appStore', 'exit')),
    test('更改用户头像(拍照方式)', 'userAvatarByPhotograph', 'ignore', OLDER, () =>
        callHost('userAvatar', 'changeAvatarByTakePhoto')
    ),
    test('更改用户头像(选取图片方式)', 'userAvatarByLibrary', 'ignore', OLDER, () =>
        callHost('userAvatar', 'changeAvatarByPhotoAlbum')
    ),
    test('图片选择压缩返回', 'imageCompress', 'alert', OLDER, () => callHost('Images', 'getImages')),
    test('获取配置的桥接地址', 'getUrl', 'alert', OLDER, () => callHost('environment', 'getMarketUrl')),
    { text: 'DuckDuckGo', address: 'https://duckduckgo.com/' },
    test('获取手机通讯录联系人', 'getMobileContacts', 'alert', OTHER, () =>
        callHost('Quorvane_Contact', 'getMobileContacts')
    ),
    test('更改webview的title', 'changeWebTitle', 'log', OTHER, () =>
        callHost('Quorvane_WebView', 'title', 'NEW Title')
    ),
    test('锁定webview的title栏', 'lockWebTitle', 'log', OTHER, () =>
        callHost('Quorvane_WebView', 'navigation', 'lock')
    ),
    test('解锁webview的title栏', 'unlockWebTitle', 'log', OTHER, () =>
        callHost('Quorvane_WebView', 'navigation', 'unlock')
    ),
    test('更换左侧按钮动作', 'changeWebLeftButton', 'log', OTHER, () =>
        callHost('Quorvane_WebView', 'leftButton', 'goback()')
    ),
    test('重置返回按钮', 'clearLeftButton', 'log', OTHER, () => callHost('Quorvane_WebView', 'clearLeftButton')),
    test('进入主页面', 'toActivity', 'log', OTHER, () =>
        callHost('Quorvane_WebView', 'toActivity', {
            activity: 'toMain',
            next_url: 'www.example.com',
            access_token: '123456789',
            username: 'xxxxxxxxx'
        })
    ),
    test('更换右侧按钮', 'changeRightButton', 'log', OTHER, () =>
        callHost('Quorvane_WebView', 'rightButtons', ...groups)
    ),
    test('获取登录用户信息', 'getLoginUserInfo', 'log', OTHER, () => callHost('Quorvane_Auth', 'getLoginUserInfo')),
    test('社会化分享', 'shared', 'log', OTHER, () => callHost('Quorvane_WebView', 'share', 'shareData')),
    test('安装应用', 'installApp', 'log', OTHER, () =>
        callHost('AppStorePlugin_New', 'installApp', { domain_id: 'xxxx', org_code: 'xxx', app_id: 'xxxx' })
    ),
    test('获取quorvane应用信息', 'getAppInfo', 'log', OTHER, () => callHost('Quorvane_PublicClound', 'getAppInfo')),
    test('选择图片', 'chooseImages', 'alert', '', () =>
        callHost('Quorvane_Image', 'chooseImages', { multiple: false, selected: [], editable: false })
    )
];

const Page = () => (
    <>
        <ul class='tests'>
            {links.map(link =>
                'run' in link ? (
                    <Row key={link.text} title={link.text} onClick={link.run} />
                ) : (
                    <li key={link.text}>
                        <a class='row link' href={link.address}>
                            <span class='row-text'>{link.text}</span>
                        </a>
                    </li>
                )
            )}
        </ul>
        <pre class='log' role='log'>
            {log.join('\n\n')}
        </pre>
    </>
);

const draw = () => render(<Page />, document.getElementById('app')!);

for (const link of links) {
    if ('run' in link) {
        publish(link.name, link.run);
    }
}
publish('takePhoto', photo);
publish('goback', () => alert('cannot go back...'));
write(navigator.userAgent);
// The key does nothing here, so that it can be tried out what the host makes of that.
onBackKey(() => undefined);
listenToBackKey('channel');
