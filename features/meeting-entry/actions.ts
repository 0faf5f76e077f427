import { openTokenAuthUrl } from '../authentication/actions';
import { getTokenAuthUrlOfMeeting } from '../authentication/functions';
import { setRoom } from '../base/conference/actions';
import { getConferenceState, getCurrentConference, getMeetingAddress } from '../base/conference/functions';
import { connectAndJoin } from '../base/conference/join';
import { configWillLoad, loadConfigError, setConfig, storeConfig } from '../base/config/actions';
import { restoreConfig } from '../base/config/cache';
import { createFakeConfig, loadConfig } from '../base/config/loadConfig';
import type { Config } from '../base/config/types';
import { disconnect, setLocationURL } from '../base/connection/actions';
import { isAtLocation } from '../base/connection/functions';
import { locationOf } from '../base/connection/locations';
import { hideDialog, openDialog } from '../base/dialog/actions';
import { setJWT } from '../base/jwt/actions';
import { getJwtExpirationDate } from '../base/jwt/functions';
import type { Dispatch, RootState, Thunk } from '../base/redux/types';
import { getDefaultURL } from '../base/settings/functions';
import { createDesiredLocalTracks } from '../base/tracks/actions';
import { timeoutPromise } from '../base/util/helpers';
import isInsecureRoomName from '../base/util/isInsecureRoomName';
import { redactURL } from '../base/util/uri';
import { returnToMeeting } from '../conference/actions';
import { navigateRoot } from '../mobile/navigation/rootNavigation';
import { screen } from '../mobile/navigation/routes';
import { isUnsafeRoomWarningEnabled } from '../prejoin/functions';
import { isWelcomePageEnabled } from '../welcome/functions';
import { goBackToRoot, isPrejoinPageEnabled } from './functions';
import { logger } from './logger';
import { type MeetingAddress, readMeetingAddress } from './meetingAddress';

/** A token that ends sooner than this is renewed before a meeting is opened again. */
const TOKEN_RENEWAL_TIME = 3 * 60 * 1000;

/** How long the way out waits for servers. */
const LEAVE_TIMEOUT = 2000;

interface NavigateOptions {
    hidePrejoin?: boolean;
}

/**
 * Opens a meeting by its address, by a room's name on the default server, or leaves for the start with neither. Every
 * entry into a meeting and every exit goes through here.
 */
export function appNavigate(uri?: string, { hidePrejoin = false }: NavigateOptions = {}): Thunk<Promise<void>> {
    return async (dispatch, getState) => {
        logger.info(`appNavigate to ${redactURL(uri)}`);

        const address = readMeetingAddress(uri, getDefaultURL(getState()));

        if (!address) {
            dispatch(tellUnusableAddress());

            return;
        }
        const { overrides, room, token, url } = address;
        const conference = getCurrentConference(getState());
        const isReturn = isReturnTo(url, getState());
        // A driver is shown no other screen unless he has to get ready: leaving car mode would turn the camera on.
        const { carMode } = getState()['features/video-layout'];

        if (room && conference && isSameMeeting(url, locationOf.get(conference))) {
            logger.warn(`Joining same conference using URL: ${redactURL(url)}`);

            return;
        }
        // What is open over the last meeting would act on the next one.
        if (room && conference) {
            dispatch(returnToMeeting());
        } else {
            dispatch(hideDialog());
        }
        if (room && !conference && !carMode) {
            navigateRoot(screen.connecting);
        }

        const left = dispatch(disconnect());

        dispatch(configWillLoad(url, room));

        try {
            const config = await dispatch(obtainConfig(address));

            if (getState()['features/base/config'].locationURL !== url) {
                throw new Error('Config no longer needed!');
            }
            dispatch(setLocationURL(url, overrides));
            dispatch(setJWT(token));
            // What a deployment sends may be of no use at all.
            dispatch(setConfig(config));
        } catch (error) {
            const attempt = { url: url.href, hidePrejoin };

            dispatch(loadConfigError(Object.assign(error as Error, { attempt }), url));

            return;
        }
        dispatch(setRoom(room));

        if (!room) {
            // The host may end the client as soon as it hears that it can.
            await timeoutPromise(left, LEAVE_TIMEOUT).catch(() => undefined);
            if (isAtLocation(getState(), url)) {
                goBackToRoot(getState(), dispatch);
            }

            return;
        }
        dispatch(createDesiredLocalTracks());

        const screenBefore =
            hidePrejoin || (isReturn && carMode) ? undefined : getScreenBeforeMeeting(getState(), room);

        if (screenBefore) {
            // Out of the last meeting's screen: below this one, its car mode would keep the camera off.
            navigateRoot(screen.connecting);
            navigateRoot(screenBefore);
        } else {
            await dispatch(enterMeeting(isReturn));
        }
    };
}

const isSameMeeting = (url: URL, other?: URL) => other?.hostname === url.hostname && other.pathname === url.pathname;

/**
 * Whether this address leads back into the meeting that the user was in, and was not sent away from. It doesn't if another
 * one has been tried since, even in vain.
 */
function isReturnTo(url: URL, state: RootState): boolean {
    const { outcome, room } = getConferenceState(state);

    return (
        room !== undefined &&
        outcome?.next !== 'farewell' &&
        getMeetingAddress(state) === url.origin + url.pathname &&
        isSameMeeting(url, state['features/base/connection'].locationURL)
    );
}

/** Where the user gets ready, and goes on from with `enterMeeting`. */
function getScreenBeforeMeeting(state: RootState, room: string) {
    if (!isPrejoinPageEnabled(state)) {
        return undefined;
    }

    return isUnsafeRoomWarningEnabled(state) && isInsecureRoomName(room) ? screen.unsafeRoomWarning : screen.preJoin;
}

/** Shows the meeting's screen, connects to the deployment, and joins the room on that connection. */
export function enterMeeting(isReturn = false): Thunk<Promise<void>> {
    return async dispatch => {
        navigateRoot(screen.conference.root, { isReturn });
        await dispatch(connectAndJoin());
    };
}

const tellUnusableAddress = (): Thunk => (dispatch, getState) => {
    const leave = () => {
        if (!getCurrentConference(getState())) {
            dispatch(appNavigate());
        }
    };

    dispatch(openDialog('MessageDialog', { contentKey: 'dialog.connectError', onSubmit: leave }));
};

/**
 * The deployment's configuration: fetched for a meeting, and what was stored where that fails. Without a meeting only a
 * start screen has a use for it, so nobody waits long for a server on the way out.
 */
const obtainConfig =
    ({ baseURL, configURL, room }: MeetingAddress): Thunk<Promise<Config>> =>
    async (dispatch, getState) => {
        const stored = restoreConfig(baseURL);

        if (!room && (stored || !isWelcomePageEnabled(getState()))) {
            return stored ?? createFakeConfig(baseURL);
        }
        const fetched = loadConfig(configURL).then(config => {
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

/**
 * Opens the meeting anew: with microphone and camera as the user has them and without the pre-join screen, unless it
 * never opened before. False when the user has to log in first, and may come back without having done so: the dialog that
 * asked stays.
 */
export function reloadNow(): Thunk<boolean> {
    return (dispatch, getState) => {
        const state = getState();
        const { attempt } = state['features/base/config'].error ?? {};
        const url = attempt?.url ?? state['features/base/connection'].locationURL?.href;

        if (maybeRedirectToTokenAuthUrl(dispatch, state)) {
            return false;
        }
        logger.info(`Reloading the conference using URL: ${redactURL(url)}`);
        // A meeting that is still held would be taken for the one asked for.
        dispatch(disconnect());
        dispatch(appNavigate(url, { hidePrejoin: attempt?.hidePrejoin ?? true }));

        return true;
    };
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
