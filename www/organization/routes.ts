import { openWebView } from '../foundation/kit';

/** The same page with another route. The host may have opened it by its folder or by its file. */
export const pageAddress = (address: string, route: string, code: string) =>
    `${address.split('#')[0]}#/${route}?orgcode=${encodeURIComponent(code)}`;

/** Milliseconds; the host needs a moment until the new web view covers the page. */
const DOUBLE_TAP = 500;
let last = { route: '', time: 0 };

/** Opens a screen in a web view of its own, which starts the app anew. */
export async function goPage(route: string, code: string) {
    const time = performance.now();

    if (route !== last.route || time - last.time > DOUBLE_TAP) {
        last = { route, time };
        await openWebView({ url: pageAddress(location.href, route, code), title: '', hidden_share: 1 });
    }
}
