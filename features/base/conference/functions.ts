import { sha512_256 } from '@noble/hashes/sha2.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';
import type { VirelConference } from 'lib-virel-meet';
import upperFirst from 'lodash-es/upperFirst';
import words from 'lodash-es/words';

import { locationOf } from '../connection/locations';
import { derive, observe } from '../redux/functions';
import type { Dispatch, Observer, RootState, Thunk } from '../redux/types';
import { safeDecodeURIComponent } from '../util/uri';
import { isEnd } from './outcome';
import type { ConferenceState } from './types';

export const getConferenceState = (state: RootState): ConferenceState => state['features/base/conference'];

/** The local user follows the meeting without taking part in it. */
export const iAmVisitor = (state: RootState): boolean => state['features/visitors'].iAmVisitor;

export const getIsConferenceJoined = (state: RootState): boolean => Boolean(getConferenceState(state).conference);

/** The conference that the user is in or about to enter; none once it is being left. */
export function getCurrentConference(state: RootState): VirelConference | undefined {
    const { conference, joining, leaving, membersOnly, passwordRequired } = getConferenceState(state);

    if (conference) {
        return conference === leaving ? undefined : conference;
    }

    return joining ?? passwordRequired ?? membersOnly;
}

/** On the way into a meeting: what the screen shows then is not a meeting yet. */
export function isConnecting(state: RootState): boolean {
    const { connecting, connection } = state['features/base/connection'];
    const { conference, joining, leaving, membersOnly, outcome } = getConferenceState(state);
    // From one meeting straight to the next, the screen stays while that one's configuration is fetched.
    const isLoading = state['features/base/config'].locationURL;

    return Boolean(
        isLoading ||
            connecting ||
            (connection && !membersOnly && !isEnd(outcome) && (joining || (!conference && !leaving)))
    );
}

/** The current conference, or one that waits for a login. */
export const getHeldConference = (state: RootState): VirelConference | undefined =>
    getCurrentConference(state) ?? getConferenceState(state).authRequired;

/** From the way into a meeting until it is over: devices may be open. */
export const isMeetingOn = (state: RootState): boolean =>
    Boolean(
        getRoomName(state) &&
            !isEnd(getConferenceState(state).outcome) &&
            (!state['features/base/connection'].connection || getHeldConference(state))
    );

/** The next meeting may be there before the last one is left. Then what that one still reports is of no interest. */
export function isFormerConference(state: RootState, conference?: VirelConference): boolean {
    const held = getHeldConference(state);

    return held !== undefined && held !== conference;
}

/** An observer that runs whenever the current conference is another one. */
export const observeCurrentConference = (listener: Observer<VirelConference | undefined>['listener']): Observer =>
    observe(getCurrentConference, listener);

/** An observer that runs when a conference has been joined, and when it is over: for what the library tells in it. */
export const observeJoinedConference = (listener: Observer<VirelConference | undefined>['listener']): Observer =>
    observe(state => getConferenceState(state).conference, listener);

/**
 * The meeting's address as all its participants know it, whatever was passed to them along with it. One that is being
 * opened counts already, and also when it fails to open.
 */
export const getMeetingAddress = derive(
    state => {
        const { error, locationURL } = state['features/base/config'];

        return [locationURL ?? error?.attempt?.url ?? state['features/base/connection'].locationURL];
    },
    address => {
        const url = address && new URL(address);

        return url && url.origin + url.pathname;
    }
);

/**
 * An observer that runs when another meeting is opened, or none. It doesn't when the same one goes on after a failure or
 * in a breakout room.
 */
export const observeMeeting = (listener: Observer<string | undefined>['listener']): Observer =>
    observe(getMeetingAddress, listener);

/**
 * For a deferred action that waits for an answer: what comes late belongs to the meeting that it was asked in, and changes
 * nothing in the next one. The same address opened again is the same meeting.
 */
export const inMeeting =
    <R>(act: Thunk<R>): Thunk<R> =>
    (dispatch, getState) => {
        const meeting = getMeetingAddress(getState());
        const dispatchHere = (action: any) =>
            getMeetingAddress(getState()) === meeting ? dispatch(action) : undefined;

        return act(dispatchHere as Dispatch, getState);
    };

/**
 * Visits the conferences that the state holds, until `fn` says false. One that is being left stands there twice.
 */
export function forEachConference(
    state: RootState,
    fn: (conference: VirelConference, url: URL | undefined) => unknown
): boolean {
    return Object.values(getConferenceState(state)).every(
        value => !isConference(value) || Boolean(fn(value, locationOf.get(value)))
    );
}

const isConference = (value: any): value is VirelConference => typeof value?.myUserId === 'function';

export const getRoomName = (state: RootState): string | undefined => getConferenceState(state).room;

export const isRoomValid = (room: unknown): room is string => typeof room === 'string' && room !== '';

export const getConferenceTimestamp = (state: RootState): number | undefined =>
    getConferenceState(state).conferenceTimestamp;

/** The meeting's name as people see it. */
export function getConferenceName(state: RootState): string {
    const { localSubject, pendingSubjectChange, subject } = getConferenceState(state);
    const { callDisplayName } = state['features/base/config'];
    const given = [
        pendingSubjectChange,
        localSubject,
        subject,
        callDisplayName,
        state['features/base/jwt'].callee?.name
    ];

    // Links, configurations and tokens may bring anything in a name's place.
    return given.find(name => typeof name === 'string' && name !== '') ?? getConferenceNameForTitle(state);
}

const getConferenceNameForTitle = (state: RootState): string =>
    toTitleCase(safeDecodeURIComponent(getRoomName(state) ?? ''));

/** my-meeting_room2 becomes My Meeting Room 2. */
export const toTitleCase = (text: string): string =>
    words(text.replace(/['\u2019]/g, ''))
        .map(upperFirst)
        .join(' ') || text;

/** The room as statistics may name it. */
export function getAnalyticsRoomName(state: RootState, dispatch: Dispatch): string | undefined {
    return state['features/base/config'].analysis?.obfuscateRoomName === true
        ? getOrCreateObfuscatedRoomName(state, dispatch)
        : getRoomName(state);
}

function getOrCreateObfuscatedRoomName(state: RootState, dispatch: Dispatch): string | undefined {
    const { obfuscatedRoom, obfuscatedRoomSource, room } = getConferenceState(state);

    if (!room || (obfuscatedRoom && obfuscatedRoomSource === room)) {
        return room && obfuscatedRoom;
    }
    const digest = bytesToHex(sha512_256(utf8ToBytes(room)));

    dispatch({ type: 'SET_OBFUSCATED_ROOM', obfuscatedRoom: digest, obfuscatedRoomSource: room });

    return digest;
}

export function arePollsDisabled(state: RootState): boolean {
    return Boolean(state['features/base/config'].disablePolls) || iAmVisitor(state);
}

/** No notices while somebody is being called: the callee's picture fills the screen. */
export const shouldDisplayNotifications = (state: RootState): boolean => !state['features/invite'].calleeInfoVisible;
