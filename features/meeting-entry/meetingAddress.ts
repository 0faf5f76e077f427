import { getBackendSafeRoomName, type MeetingURI, parseURIString, parseURLParams, sanitizeUrl } from '../base/util/uri';

/** All that a meeting's address says, read once. */
export interface MeetingAddress {
    /** Its identity marks one navigation: whatever finds another one in the state has been overtaken. */
    url: URL;
    /** Below it lie the deployment's rooms and its configuration. */
    baseURL: string;
    configURL: string;
    room?: string;
    token?: string;
    /** What the link wants otherwise than the deployment, such as "config.startSilent". */
    overrides: Record<string, unknown>;
}

/** A room's name alone means one on the default server, and nothing at all that server's start. */
export function readMeetingAddress(text: string | undefined, defaultURL: string): MeetingAddress | undefined {
    const location = resolve(parseURIString(text), parseURIString(defaultURL)!);
    const url = sanitizeUrl(location.toString());

    if (!url) {
        return undefined;
    }
    const { contextRoot, host, protocol, room } = location;
    const baseURL = `${protocol}//${host}${contextRoot}`;
    const { jwt, release } = parseURLParams(url, true, 'search');
    const params = [room && `room=${getBackendSafeRoomName(room)}`, release && `release=${release}`].filter(Boolean);

    return {
        url,
        baseURL,
        configURL: `${baseURL}config.js${params.length > 0 ? `?${params.join('&')}` : ''}`,
        room,
        token: jwt,
        overrides: parseURLParams(url)
    };
}

function resolve(location: MeetingURI | undefined, fallback: MeetingURI): MeetingURI {
    if (!location) {
        return fallback;
    }
    if (!location.host) {
        const { hostname, port, protocol } = fallback;

        Object.assign(location, {
            hostname,
            port,
            protocol,
            pathname: fallback.pathname + location.pathname.slice(1)
        });
    }
    if (location.protocol !== 'http:') {
        // Links of the app's own scheme name the same deployments.
        location.protocol = 'https:';
    }

    return location;
}
