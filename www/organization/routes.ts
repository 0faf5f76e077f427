import { openWebView } from '../foundation/kit';

/** The same page with another route. The host may have opened it by its folder or by its file. */
export const pageAddress = (address: string, route: string, code: string) =>
    `${address.split('#')[0]}#/${route}?orgcode=${encodeURIComponent(code)}`;

/** Opens a screen in a web view of its own, which starts the app anew. */
export const goPage = (route: string, code: string) =>
    openWebView({ url: pageAddress(location.href, route, code), title: '', hidden_share: 1 });
