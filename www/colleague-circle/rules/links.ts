/**
 * Whether a link of a post may be opened: the web, or an address without a scheme, which the host completes. Other
 * schemes reach into the phone. "host.name:80" is no scheme, and web views overlook blanks within one.
 */
export const isWebAddress = (address: string) =>
    /^(https?:|[\w-]+(\.[\w-]+)+:\d+(?![^/?#])|[^:/?#]*(?![^/?#]))/i.test(
        // biome-ignore lint/suspicious/noControlCharactersInRegex: these are what must not hide a scheme.
        address.replace(/[\u0000-\u0020]/g, '')
    );
