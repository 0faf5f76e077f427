import { apps } from './apps';
import { phone } from './state';

const isLocalFile = location.protocol === 'file:';
const parameters = new URLSearchParams(location.search);

/** Where the servers are. A phone opened as a local file can be told by the parameter "server". */
export const SERVER = isLocalFile ? (parameters.get('server') ?? 'http://localhost:4400') : location.origin;

/** The folder that holds `www`, `meet` and the rest, as an address that ends in "/". */
export const HOME = isLocalFile ? new URL('../', location.href).href : `${location.origin}/`;

/** Pages name each other by full address, by a path below `www`, or by app and route ("/register/#/welcome"). */
export function resolvePage(address: string, from = HOME) {
    const own = address.replace(/^applocal:\/\/(www\/)?/, `${HOME}www/`).replace(/^\/(?=www\/|meet\/)/, HOME);
    const folder = /^\/[\w-]+(?=[/?#]|$)/.exec(own)?.[0];
    const isApp = apps.some(({ page }) => page.startsWith(`/www${folder}/`));
    const url = new URL(isApp ? `${HOME}www${own}` : own, from);

    if (isOwnPage(url.href)) {
        if (/\/www\/[\w-]+$/.test(url.pathname)) {
            url.pathname += '/';
        }
        if (url.pathname.endsWith('/') && isLocalFile) {
            url.pathname += 'index.html';
        }
    }

    return url.href;
}

/** A page that came with the phone, and not one of another site. */
export const isOwnPage = (url: string) => url.startsWith(isLocalFile ? 'file:' : HOME);

export const pictureOf = (mediaId: string) =>
    `${SERVER}/api/medias/images/${encodeURIComponent(mediaId)}?access_token=${phone.person.access_token}`;

/** Only the servers that the host is configured for may see the user's credentials. */
export function mayKnowUser(url: string) {
    try {
        return new URL(url, SERVER).origin === new URL(SERVER).origin;
    } catch {
        return false;
    }
}
