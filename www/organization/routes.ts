import { openWebView } from '../foundation/kit';
import { isFirstTap } from '../foundation/ui';

/** The same page with another route. The host may have opened it by its folder or by its file. */
export const pageAddress = (address: string, route: string, code: string) =>
    `${address.split('#')[0]}#/${route}?orgcode=${encodeURIComponent(code)}`;

/** Opens a screen in a web view of its own, which starts the app anew. */
export async function goPage(route: string, code: string) {
    // The host needs a moment until the new web view covers the page.
    if (isFirstTap(route)) {
        await openWebView({ url: pageAddress(location.href, route, code), title: '', hidden_share: 1 });
    }
}
