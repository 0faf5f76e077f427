const CODES = ['zh-cn', 'en-us'];
const KEY = 'locale';

/** The user's language stands as a word of its own in the web view's name. The texts of the app are Chinese in any case. */
export function chooseLocale(userAgent = navigator.userAgent) {
    return CODES.find(code => new RegExp(`\\s${code}\\s`).test(userAgent)) ?? CODES[0];
}

/** Other pages of this web view read it, too. */
export function keepLocale() {
    try {
        sessionStorage.setItem(KEY, chooseLocale());
    } catch {
        // A browser may keep pages from its storage.
    }
}
