import { openTokenAuthUrl } from '../authentication/actions';
import { getTokenAuthUrlOfMeeting } from '../authentication/functions';
import { setRoom } from '../base/conference/actions';
import { getCurrentConference } from '../base/conference/functions';
import { configWillLoad, loadConfigError, setConfig, storeConfig } from '../base/config/actions';
import { restoreConfig } from '../base/config/cache';
import { createFakeConfig, loadConfig } from '../base/config/loadConfig';
import type { Config } from '../base/config/types';
import { connect, disconnect, setLocationURL } from '../base/connection/actions';
import { isAtLocation } from '../base/connection/functions';
import { locationOf } from '../base/connection/locations';
import { hideDialog, openDialog } from '../base/dialog/actions';
import { getJwtExpirationDate } from '../base/jwt/functions';
import { isAudioMuted, isVideoMutedByUser } from '../base/media/functions';
import type { Dispatch, RootState, Thunk } from '../base/redux/types';
import { createDesiredLocalTracks } from '../base/tracks/actions';
import { timeoutPromise } from '../base/util/helpers';
import isInsecureRoomName from '../base/util/isInsecureRoomName';
import {
    appendURLHashParam,
    getBackendSafeRoomName,
    type MeetingURI,
    parseURIString,
    parseURLParams,
    redactURL,
    sanitizeUrl
} from '../base/util/uri';
import { goBackToRoot, isPrejoinPageEnabled } from '../mobile/navigation/functions';
import { navigateRoot } from '../mobile/navigation/rootNavigation';
import { screen } from '../mobile/navigation/routes';
import { clearNotifications } from '../notifications/actions';
import { isUnsafeRoomWarningEnabled } from '../prejoin/functions';
import { isWelcomePageEnabled } from '../welcome/functions';
import { getDefaultURL } from './functions';
import { logger } from './logger';
import type { NavigateOptions } from './types';

/** A token that ends sooner than this is renewed before a meeting is opened again. */
const TOKEN_RENEWAL_TIME = 3 * 60 * 1000;

/** How long the way out waits for servers. */
const LEAVE_TIMEOUT = 2000;

/**
 * Opens a meeting by its address, by a room's name on the default server, or leaves for the start with neither. Every
 * entry into a meeting and every exit goes through here.
 */
export function appNavigate(uri?: string, { hidePrejoin = false }: NavigateOptions = {}): Thunk<Promise<void>> {
    return async (dispatch, getState) => {
        logger.info(`appNavigate to ${redactURL(uri)}`);

        const location = resolveMeeting(uri, getDefaultURL(getState()));
        const { room } = location;
        // Its identity marks this navigation: whatever finds another one in the state has been overtaken.
        const locationURL = sanitizeUrl(location.toString());

        if (!locationURL) {
            dispatch(tellUnusableAddress());

            return;
        }
        if (room) {
            const conference = getCurrentConference(getState());
            const joined = conference && locationOf.get(conference);

            if (joined && joined.hostname === locationURL.hostname && joined.pathname === locationURL.pathname) {
                logger.warn(`Joining same conference using URL: ${redactURL(joined)}`);

                return;
            }
            if (!conference) {
                navigateRoot(screen.connecting);
            }
        }

        // A dialog of the last meeting would act on the next one.
        dispatch(hideDialog());

        const left = dispatch(disconnect());

        dispatch(configWillLoad(locationURL, room));

        try {
            const config = await dispatch(obtainConfig(location));

            if (getState()['features/base/config'].locationURL !== locationURL) {
                throw new Error('Config no longer needed!');
            }
            dispatch(setLocationURL(locationURL));
            // What a deployment sends may be of no use at all.
            dispatch(setConfig(config));
        } catch (error) {
            const attempt = { url: locationURL.href, hidePrejoin };

            dispatch(loadConfigError(Object.assign(error as Error, { attempt }), locationURL));

            return;
        }
        dispatch(setRoom(room));

        if (room) {
            dispatch(createDesiredLocalTracks());
            dispatch(clearNotifications());
            dispatch(enter(room, hidePrejoin));
        } else {
            // The host may end the client as soon as it hears that it can.
            await timeoutPromise(left, LEAVE_TIMEOUT).catch(() => undefined);
            if (isAtLocation(getState(), locationURL)) {
                goBackToRoot(getState(), dispatch);
            }
        }
    };
}

const enter =
    (room: string, hidePrejoin: boolean): Thunk =>
    (dispatch, getState) => {
        const state = getState();

        if (hidePrejoin || !isPrejoinPageEnabled(state)) {
            dispatch(connect());
            navigateRoot(screen.conference.root);
        } else if (isUnsafeRoomWarningEnabled(state) && isInsecureRoomName(room)) {
            navigateRoot(screen.unsafeRoomWarning);
        } else {
            navigateRoot(screen.preJoin);
        }
    };

const tellUnusableAddress = (): Thunk => (dispatch, getState) => {
    const leave = () => {
        if (!getCurrentConference(getState())) {
            dispatch(appNavigate());
        }

        return true;
    };

    dispatch(openDialog('MessageDialog', { contentKey: 'dialog.connectError', onSubmit: leave }));
};

function resolveMeeting(uri: string | undefined, defaultURL: string): MeetingURI {
    const location = parseURIString(uri);
    const fallback = parseURIString(defaultURL)!;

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

/**
 * The deployment's configuration: fetched for a meeting, and what was stored where that fails. Without a meeting only a
 * start screen has a use for it, so nobody waits long for a server on the way out.
 */
const obtainConfig =
    (location: MeetingURI): Thunk<Promise<Config>> =>
    async (dispatch, getState) => {
        const { contextRoot, host, protocol, room } = location;
        const baseURL = `${protocol}//${host}${contextRoot}`;
        const stored = restoreConfig(baseURL);

        if (!room && (stored || !isWelcomePageEnabled(getState()))) {
            return stored ?? createFakeConfig(baseURL);
        }
        const fetched = loadConfig(configURL(baseURL, location)).then(config => {
            dispatch(storeConfig(baseURL, config));

            return config;
        });

        try {
            return await (room ? fetched : timeoutPromise(fetched, LEAVE_TIMEOUT));
        } catch (error) {
            if (stored) {
                return stored;
            }
            if (room) {
                throw error;
            }
            logger.warn('Failed to load config but there is no room, applying a fake one');

            return createFakeConfig(baseURL);
        }
    };

function configURL(baseURL: string, location: MeetingURI) {
    const { release } = parseURLParams(location.toString(), true, 'search');
    const params = [
        location.room && `room=${getBackendSafeRoomName(location.room) ?? ''}`,
        release && `release=${release}`
    ].filter(Boolean);

    return `${baseURL}config.js${params.length > 0 ? `?${params.join('&')}` : ''}`;
}

/**
 * Opens the meeting anew: with microphone and camera as the user has them and without the pre-join screen, unless it
 * never opened before.
 */
export function reloadNow(): Thunk {
    return (dispatch, getState) => {
        const state = getState();
        const { attempt } = state['features/base/config'].error ?? {};
        const { locationURL } = state['features/base/connection'];
        const url = attempt?.url ?? (locationURL && addTrackStateToURL(locationURL, state));

        if (maybeRedirectToTokenAuthUrl(dispatch, state)) {
            return;
        }
        logger.info(`Reloading the conference using URL: ${redactURL(url)}`);
        // A meeting that is still held would be taken for the one asked for.
        dispatch(disconnect());
        dispatch(appNavigate(url, { hidePrejoin: attempt?.hidePrejoin ?? true }));
    };
}

function addTrackStateToURL(locationURL: URL, state: RootState): string {
    const url = appendURLHashParam(locationURL.href, 'config.startWithAudioMuted', String(isAudioMuted(state)));

    return appendURLHashParam(url, 'config.startWithVideoMuted', String(isVideoMutedByUser(state)));
}

/** Sends the user to log in again when the token is about to end. True when it does so. */
function maybeRedirectToTokenAuthUrl(dispatch: Dispatch, state: RootState): boolean {
    const expires = getJwtExpirationDate(state['features/base/jwt'].jwt);
    const url = getTokenAuthUrlOfMeeting(state);

    if (!url || !expires || expires.getTime() - Date.now() >= TOKEN_RENEWAL_TIME) {
        return false;
    }
    dispatch(openTokenAuthUrl(url));

    return true;
}
