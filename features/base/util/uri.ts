import { logger } from './logger';

/** A meeting's address taken apart. Its fields may be changed; `toString` gives the address as it then is. */
export class MeetingURI {
    protocol = '';
    hostname = '';
    port = '';
    pathname = '/';
    search = '';
    hash = '';

    get host() {
        return this.port ? `${this.hostname}:${this.port}` : this.hostname;
    }

    /** The path below which the deployment's rooms live, with a slash at its end. */
    get contextRoot() {
        return this.pathname.slice(0, this.pathname.lastIndexOf('/') + 1);
    }

    get room(): string | undefined {
        return this.pathname.slice(this.contextRoot.length) || undefined;
    }

    get tenant(): string | undefined {
        return this.contextRoot.slice(1, -1) || undefined;
    }

    toString() {
        const authority = this.hostname ? `//${this.host}` : '';

        return `${this.protocol}${authority}${this.pathname}${this.search}${this.hash}`;
    }
}

const PARTS = /^(?:([a-z][a-z0-9.+-]*:)?\/\/([^/?#]*))?([^?#]*)(\?[^#]*)?(#.*)?$/is;
const AUTHORITY = /^(?:.*@)?(\[[^\]]*\]|[^:]*)(?::(\d*))?$/;

/** Takes a meeting's address apart; a text without "//" is a room, perhaps with a path before it. */
export function parseURIString(text?: string): MeetingURI | undefined {
    const parts = PARTS.exec(text?.trim() ?? '');

    if (!text?.trim() || !parts) {
        return undefined;
    }
    const [, protocol = '', authority = '', path, search = '', hash = ''] = parts;
    const [, hostname = '', port = ''] = AUTHORITY.exec(authority) ?? [];

    return Object.assign(new MeetingURI(), {
        protocol: protocol.toLowerCase(),
        hostname: hostname.toLowerCase(),
        port,
        pathname: `/${path.replace(/^\/+/, '')}`,
        search,
        hash
    });
}

/** A server's address as people write it, made whole: with a slash at its end, for rooms live below it. */
export const toServerURL = (server: string): string =>
    `${server.includes('//') ? '' : 'https://'}${server.trim().replace(/\/+$/, '')}/`;

/** The address that a text, a URL object or the host's record of a meeting stands for. */
export function toURLString(value?: unknown): string | undefined {
    if (!value || typeof value !== 'object') {
        return value ? String(value) : undefined;
    }
    if (typeof (value as URL).href === 'string') {
        return (value as URL).href;
    }
    const { serverURL, room, jwt, config } = value as {
        serverURL?: string;
        room?: string;
        jwt?: string;
        config?: Record<string, unknown>;
    };

    if (!serverURL && !room) {
        return undefined;
    }
    // A host may give anything: what makes no address is told as such.
    let url = serverURL ? toServerURL(String(serverURL)) : '';

    url += room ? encode(safeDecodeURIComponent(room)) : '';
    if (jwt) {
        url = appendURLParam(url, 'jwt', String(jwt));
    }
    for (const [key, setting] of Object.entries(config ?? {})) {
        url = appendURLHashParam(url, `config.${key}`, JSON.stringify(setting));
    }

    return url;
}

const withoutParams = (url: unknown) => String(url).replace(/[?#].*$/s, '');

/** A copy of the address without query and fragment. */
export const getURLWithoutParams = (url: URL): URL => new URL(withoutParams(url));

/** One text for each meeting: two addresses of the same meeting give the same one. */
export function getURLWithoutParamsNormalized(url: URL): string {
    const { href } = getURLWithoutParams(url);

    return href.replace(/\/+$/, '').toLowerCase();
}

/** For others to read: an address carries tokens in its query and what else the host passes in its fragment. */
export function redactURL(url: unknown): string {
    return url ? withoutParams(url).replace(/\/\/[^/]*@/, '//') : '';
}

export function safeDecodeURIComponent(text: string): string {
    try {
        return decodeURIComponent(text);
    } catch {
        return text;
    }
}

/** Half a character, such as a cut emoji leaves behind, can't stand in an address. */
const HALF_CHARACTER = /[\uD800-\uDBFF](?![\uDC00-\uDFFF])|(?<![\uD800-\uDBFF])[\uDC00-\uDFFF]/g;

const encode = (text: string) => encodeURIComponent(text.replace(HALF_CHARACTER, ''));

/** The one form under which servers know a room, however it was typed. */
export function getBackendSafeRoomName(room?: string): string | undefined {
    if (!room) {
        return undefined;
    }

    return encode(safeDecodeURIComponent(room).normalize('NFKC').toLowerCase());
}

/** The same for a whole path. */
export const getBackendSafePath = (path: string): string =>
    path
        .split('/')
        .map(segment => getBackendSafeRoomName(segment) ?? '')
        .join('/');

const split = (url: string, mark: string): [string, string] => {
    const at = url.indexOf(mark);

    return at < 0 ? [url, ''] : [url.slice(0, at), url.slice(at + 1)];
};

export function appendURLParam(url: string, name: string, value: string): string {
    const [address, fragment] = split(url, '#');
    const [path, query] = split(address, '?');
    const param = `${encode(name)}=${encode(value)}`;

    return `${path}?${query ? `${query}&` : ''}${param}${fragment && `#${fragment}`}`;
}

/** Sets a parameter of the fragment; an earlier one of that name goes. */
export function appendURLHashParam(url: string, name: string, value: string): string {
    const [address, fragment] = split(url, '#');
    const others = fragment.split('&').filter(param => param && param.split('=')[0] !== name);

    return `${address}#${[...others, `${name}=${encode(value)}`].join('&')}`;
}

/** Names through which a value from outside could reach an object's prototype. */
export const UNSAFE_KEYS = new Set(['__proto__', 'constructor', 'prototype']);

/** Parses JSON from outside, without what could be dangerous once it is merged. */
export function safeJsonParse(text: string): any {
    return JSON.parse(text, (key, value) => (UNSAFE_KEYS.has(key) ? undefined : value));
}

/**
 * The parameters of an address's fragment, or of its query. Values are JSON, so texts stand in quotes, unless they are
 * asked for as they are.
 */
export function parseURLParams(
    url: URL | string | undefined,
    asText = false,
    source: 'hash' | 'search' = 'hash'
): Record<string, any> {
    const params: Record<string, any> = {};
    const address = typeof url === 'string' && url ? new URL(url) : ((url || undefined) as URL | undefined);
    const text = address?.[source]?.slice(1);
    const pieces = text?.split('&') ?? [];

    if (source === 'hash' && pieces.length === 1 && pieces[0].startsWith('/')) {
        return params;
    }
    for (const piece of pieces) {
        const [name, value] = piece.split('=');

        if (!name || name.split('.').some(segment => UNSAFE_KEYS.has(segment))) {
            continue;
        }
        try {
            params[name] = asText ? value : parseValue(value);
        } catch (error) {
            // The value itself may be a secret.
            logger.error(`Failed to parse URL parameter value: ${name}`, (error as Error).name);
        }
    }

    return params;
}

function parseValue(value?: string) {
    const decoded = decodeURIComponent(String(value)).replace('\\&', '&');

    return decoded === 'undefined' ? undefined : safeJsonParse(decoded);
}

/** An absolute web address from a configuration, or nothing when it is none. */
export function sanitizeUrl(url?: string | URL): URL | undefined {
    try {
        const parsed = new URL(String(url));

        return parsed.protocol === 'https:' || parsed.protocol === 'http:' ? parsed : undefined;
    } catch {
        return undefined;
    }
}
