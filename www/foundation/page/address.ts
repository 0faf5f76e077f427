export type Params = Record<string, string>;

interface Address {
    /** The route, "" when the fragment only carries parameters. */
    path: string;
    params: Params;
}

/** A text that isn't encoded, such as "50%", stays as it is. */
export function decode(text: string) {
    try {
        return decodeURIComponent(text);
    } catch {
        return text;
    }
}

/** A later value of the same name wins; a name without "=" has the empty text. */
export function parseQuery(query: string): Params {
    const params: Params = {};

    for (const pair of query.replace(/^\?/, '').split('&')) {
        const cut = pair.indexOf('=');
        const name = cut < 0 ? pair : pair.slice(0, cut);

        if (name) {
            params[decode(name)] = cut < 0 ? '' : decode(pair.slice(cut + 1));
        }
    }

    return params;
}

/**
 * Reads "/employee?edit=true" as well as a fragment of parameters alone, such as "userId=u1". Shared links end in a "?",
 * and messengers hang a "#" of their own on them; neither is a part of it.
 */
export function parseFragment(fragment: string): Address {
    const [text] = fragment.replace(/^#/, '').split('#');
    const [path, query] = text.split('?');

    if (query === undefined && path.indexOf('=') >= 0) {
        return { path: '', params: parseQuery(path) };
    }

    return { path, params: parseQuery(query ?? '') };
}

export function toQuery(params: Record<string, string | number | boolean | null | undefined>) {
    return Object.keys(params)
        .filter(name => params[name] !== undefined && params[name] !== null)
        .map(name => `${encodeURIComponent(name)}=${encodeURIComponent(String(params[name]))}`)
        .join('&');
}

/** Joins an address and parameters, whether or not it has a query already. */
export function withQuery(address: string, params: Parameters<typeof toQuery>[0]) {
    const query = toQuery(params);

    return query ? `${address}${address.indexOf('?') < 0 ? '?' : '&'}${query}` : address;
}

/**
 * An id as one step of a path, whatever is in it. Browsers walk up at "..", also in its escaped form, so such an id,
 * which no server gives, becomes another unknown one.
 */
export const pathPart = (id: string) => encodeURIComponent(id).replace(/^\.{1,2}$/, '-');

/** A path with ids in it: pathOf`/organizations/${code}/admins/${user}`. */
export const pathOf = (texts: TemplateStringsArray, ...ids: string[]) =>
    texts.reduce((path, text, at) => path + pathPart(ids[at - 1]) + text);

/** Exactly one "/" between the two, so that a base without its last one doesn't name another host. */
export const joinUrl = (base: string, path: string) => `${base.replace(/\/+$/, '')}/${path.replace(/^\/+/, '')}`;

/** The parameters with which the host opened this page, before the "#". */
export const pageParams = () => parseQuery(location.search);
