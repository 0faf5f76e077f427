import { md5 } from '@noble/hashes/legacy.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';

import { getCurrentConference, getMeetingAddress } from '../base/conference/functions';
import { getParticipantCount, isLocalParticipantModerator } from '../base/participants/functions';
import type { RootState } from '../base/redux/types';
import { encodeToBase64URL } from '../base/util/helpers';
import { appendURLHashParam, appendURLParam } from '../base/util/uri';
import { getCurrentRoomId, isInBreakoutRoom } from '../breakout-rooms/functions';
import { rootNavigationRef } from '../mobile/navigation/rootNavigation';
import { screen } from '../mobile/navigation/routes';
import type { CollabDetails } from './types';

const PAGE = 'static/whiteboard.html';
/** A smaller limit acts like this one. */
const MIN_USER_LIMIT = 10;
/** People are warned so many before the limit. */
const USER_LIMIT_THRESHOLD = 5;

const getWhiteboardConfig = (state: RootState) => state['features/base/config'].whiteboard ?? {};

export const getWhiteboardLimitUrl = (state: RootState): string | undefined => getWhiteboardConfig(state).limitUrl;

export const getCollabDetails = (state: RootState): CollabDetails | undefined =>
    state['features/whiteboard'].collabDetails;

/** The board lies over the whole meeting, and the screens in it don't lose the focus. */
export const isWhiteboardInFront = (): boolean =>
    rootNavigationRef.isReady() && rootNavigationRef.getCurrentRoute()?.name === screen.conference.whiteboard;

export const isWhiteboardOpen = (state: RootState): boolean => getCollabDetails(state) !== undefined;

function isWhiteboardEnabled(state: RootState): boolean {
    const { collabServerBaseUrl, enabled } = getWhiteboardConfig(state);

    return Boolean(enabled && collabServerBaseUrl && getCurrentConference(state)?.getMetadataHandler()?.isSupported());
}

/** A moderator opens the board; then everybody can go there. */
export const isWhiteboardButtonVisible = (state: RootState): boolean =>
    isWhiteboardEnabled(state) && (isLocalParticipantModerator(state) || isWhiteboardOpen(state));

function isCountAboveLimit(state: RootState, more: number): boolean {
    const limit = Number(getWhiteboardConfig(state).userLimit) || 0;

    return limit > 0 && getParticipantCount(state) + more > Math.max(limit, MIN_USER_LIMIT);
}

export const shouldEnforceUserLimit = (state: RootState): boolean => isCountAboveLimit(state, 0);

export const shouldNotifyUserLimit = (state: RootState): boolean => isCountAboveLimit(state, USER_LIMIT_THRESHOLD);

/**
 * Where the board of this meeting, or of this breakout room, is kept. Who writes the meeting's name in other letters would
 * come to another place by themselves, so they go where the one who opened the board is.
 */
export function getCollabServerUrl(state: RootState): string | undefined {
    const { collabServerBaseUrl } = getWhiteboardConfig(state);
    const room = isInBreakoutRoom(state) ? `|${getCurrentRoomId(state)}` : '';
    const place =
        state['features/whiteboard'].place ?? bytesToHex(md5(utf8ToBytes(`${getMeetingAddress(state) ?? ''}${room}`)));

    return collabServerBaseUrl ? appendURLParam(collabServerBaseUrl, 'room', place) : undefined;
}

/** Another participant's place for the board. The server is always the deployment's own. */
export const readPlace = (collabServerUrl: unknown): string | undefined =>
    /[?&]room=([\da-f]{32})(?:&|$)/.exec(String(collabServerUrl))?.[1];

/** The page stands beside the meeting. It learns from its address which room to join; without one it opens one. */
export function getWhiteboardPage(state: RootState, localParticipantName?: string): string | undefined {
    const meeting = getMeetingAddress(state);
    const collabServerUrl = getCollabServerUrl(state);
    const { roomId, roomKey } = getCollabDetails(state) ?? {};

    return meeting && collabServerUrl
        ? appendURLHashParam(
              `${meeting.slice(0, meeting.lastIndexOf('/'))}/${PAGE}`,
              'state',
              encodeToBase64URL(JSON.stringify({ roomId, roomKey, collabServerUrl, localParticipantName }))
          )
        : undefined;
}

/** What a page or another participant says of the board, where it names its room. */
export function readCollabDetails(value: unknown): CollabDetails | undefined {
    const details = value as Partial<CollabDetails> | undefined;

    return typeof details?.roomId === 'string' && typeof details.roomKey === 'string'
        ? (details as CollabDetails)
        : undefined;
}
