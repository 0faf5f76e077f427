import { getConferenceState } from '../base/conference/functions';
import type { RootState } from '../base/redux/types';
import { askService } from '../base/util/serviceClient';
import {
    appendURLParam,
    getURLWithoutParams,
    parseURIString,
    parseURLParams,
    redactURL,
    safeDecodeURIComponent
} from '../base/util/uri';
import { DIAL_IN_INFO_PAGE_PATH_NAME } from './constants';
import type { DialInNumbers } from './types';

/** Nobody waits longer for what is one line of an invitation. */
const TIMEOUT = 6000;

export function isDialInConfigured(state: RootState): boolean {
    const { dialInConfCodeUrl, dialInNumbersUrl, hosts } = state['features/base/config'];

    return Boolean(dialInConfCodeUrl && dialInNumbersUrl && hosts?.muc);
}

/** A room's phone numbers and PIN. Rejected also where the service doesn't know the room. */
export async function fetchDialIn(state: RootState, room: string) {
    const { dialInConfCodeUrl = '', dialInNumbersUrl = '', hosts } = state['features/base/config'];
    const { locationURL } = state['features/base/connection'];
    const conference = `${room}@${hosts?.muc}`;
    const url = locationURL ? getURLWithoutParams(locationURL).href : '';
    const [numbers, pin]: [DialInNumbers, any] = await Promise.all([
        askService(dialInNumbersUrl, { query: room ? { conference } : {}, timeout: TIMEOUT }),
        askService(dialInConfCodeUrl, { query: { conference, url }, timeout: TIMEOUT })
    ]);

    if (!pin?.conference || !pin.id) {
        throw new Error(pin?.message);
    }

    return { id: pin.id as string | number, numbers };
}

export function getDefaultPhoneNumber(numbers?: DialInNumbers): string | undefined {
    return Array.isArray(numbers)
        ? (numbers.find(number => number.default) ?? numbers[0])?.formattedNumber
        : Object.values(numbers?.numbers ?? {})[0]?.[0];
}

/** Decodes an address for people, as far as it stays the same address. */
export function decodeRoomURI(url: string): string {
    if (url.includes('%20')) {
        return url;
    }
    try {
        const decoded = decodeURI(url);

        return /%\D|\\/.test(decoded) ? url : decoded;
    } catch {
        return url;
    }
}

/** The page with a meeting's phone numbers and PIN: of this meeting, or of another one on its server. */
export function getDialInfoPageURL(state: RootState, room = getConferenceState(state).room ?? ''): string {
    const location = redactURL(state['features/base/connection'].locationURL);
    const page =
        state['features/dynamic-branding'].didPageUrl ||
        location.slice(0, location.lastIndexOf('/') + 1) + DIAL_IN_INFO_PAGE_PATH_NAME;

    return appendURLParam(page, 'room', decodeRoomURI(room));
}

/** The same for a meeting that was some time ago, by its address. */
export function getDialInfoPageURLForURIString(meeting?: string): string | undefined {
    const uri = parseURIString(meeting);

    if (!uri) {
        return undefined;
    }
    const page = appendURLParam(
        `${uri.protocol}//${uri.host}${uri.contextRoot}${DIAL_IN_INFO_PAGE_PATH_NAME}`,
        'room',
        safeDecodeURIComponent(uri.room ?? '')
    );
    const { release } = parseURLParams(uri.toString(), true, 'search');

    return release ? `${page}&release=${release}` : page;
}
