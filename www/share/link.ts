/** The platform makes these links, the apps add the language of whoever shares them, and the landing page reads them. */
type SharedThing = 'ORG' | 'USER' | 'DISCUSSION' | 'RELEASE';

export const shareLink = (page: string, thing: SharedThing, id: string, clientId: string) =>
    `${page}#/${thing}?id=${id}&from=${clientId}`;

/** The mark at the end belongs to the links that are in use. */
export const inLanguage = (link: string, lang: string) => `${link}&lang=${lang}?`;

export interface Link {
    id: string;
    /** The client id of whoever shared it. */
    from: string;
    lang: string;
}

/** Messengers hang marks of their own on a link, some of them escaped. */
export function readLink(fragment: string): Link {
    const [, query = ''] = fragment.split('?');
    const read = (name: string) => new RegExp(`(?:^|&)${name}=([^&=#]*)`).exec(query)?.[1] ?? '';

    return {
        id: read('id'),
        from: read('from').replace(/(?!^)%.*/, ''),
        lang: /^[\w-]*/.exec(read('lang'))![0]
    };
}
