/** The ways from one screen to another. What a new start of the page must find again is in the address. */
import { callHost } from '../foundation/bridge/call';
import { ask, go } from '../foundation/nav';
import { withQuery } from '../foundation/page/address';
import { local } from '../foundation/page/storage';
import { choose, toast } from '../foundation/ui';
import type { CircleAccount } from './api/records';
import { t } from './phrases';
import { isWebAddress } from './rules/links';

export const PAGES = {
    detail: 'views/detail.html',
    hot: 'views/hotTopics.html',
    messages: 'views/message.html',
    album: 'views/album.html',
    publish: 'views/publish.html',
    alias: 'views/setting.html',
    cover: 'views/set-header-bg.html',
    recommended: 'views/recommendation-pic.html'
} as const;

const LAST_TOPIC = 'toDetail_tid';
const LAST_ACCOUNT = 'accountID';

/** What was opened last, for an address that names none. */
export const lastTopic = () => local.get(LAST_TOPIC, '');
export const lastAccount = () => local.get(LAST_ACCOUNT, '');

export function openTopic(id: string) {
    local.set(LAST_TOPIC, id);
    go(PAGES.detail, { id });
}

export const albumAddress = (id = '') => `#${withQuery(PAGES.album, { id })}`;

export function openAlbum(id: string | undefined) {
    if (id) {
        local.set(LAST_ACCOUNT, id);
        go(PAGES.album, { id });
    } else {
        toast(t('home.message.userNotExist'), 'plain', 1000);
    }
}

/** Where an alias is made or changed; gives one that was made. */
export const askAlias = () => ask<CircleAccount>(PAGES.alias);
export const openHot = () => go(PAGES.hot);

/** From the user's own page, the notices begin with those that were read. */
export const openMessages = (read = false) => go(PAGES.messages, { read: read || undefined });

/** A link of a post, in a web view of its own. */
export function openLink(url: string | false, title: string) {
    if (url && url !== 'false' && isWebAddress(url)) {
        callHost('Quorvane_WebView', 'openWebView', { title, url }).catch(() => undefined);
    } else {
        toast(t('home.message.linkInvalid'));
    }
}

export async function changeCover() {
    if (await choose([{ text: t('home.actionSheet.changeCover'), value: true }])) {
        go(PAGES.cover);
    }
}
