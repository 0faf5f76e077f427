import type { VirelParticipant } from 'lib-virel-meet';

import type { ConnectionFailure } from '../connection/types';
import type { TextReference } from '../dialog/types';
import { VirelConferenceErrors, VirelConnectionErrors } from '../lib-virel-meet';
import { getParticipantDisplayName } from '../participants/functions';
import type { RootState } from '../redux/types';
import { TRIGGER_READY_TO_CLOSE_REASONS } from './constants';
import { restoreConferenceOptions } from './options';
import type { ConferenceFailure } from './types';

/** What is still missing on the way in. */
const WAYS_IN = ['logIn', 'lobby', 'lobbyUntilHost', 'name', 'password', 'waitForHost'] as const;

/** The client goes on without the user: at once, after a countdown, or in the room from which a visitor was sent. */
const WAYS_BACK = ['countdown', 'mainRoom', 'reload'] as const;

/** The user reads why and leaves, may try again before, or has nothing to read. */
const ENDS = ['farewell', 'leave', 'offerReturn'] as const;

export type NextStep = (typeof WAYS_IN | typeof WAYS_BACK | typeof ENDS)[number];

/** What follows from a failure. It travels in the action, and whoever is concerned by `next` does it. */
export interface Outcome {
    readonly next: NextStep;
    /** Why the meeting is over. */
    readonly text?: TextReference;
}

const isOneOf =
    (steps: readonly NextStep[]) =>
    (outcome?: Outcome): boolean =>
        outcome !== undefined && steps.includes(outcome.next);

export const isWayIn = isOneOf(WAYS_IN);
export const isWayBack = isOneOf(WAYS_BACK);
export const isEnd = isOneOf(ENDS);

/** A connection that broke sooner than this after it was made is opened again at once. */
const IMMEDIATE_RELOAD_THRESHOLD = 1500;

/** How long after the app's return to the front it can take to notice that the line has died meanwhile. */
const RETURN_TIME = 20_000;

/** Decides what follows from the failure of a conference or of its connection. */
export function getOutcome(error: ConferenceFailure | ConnectionFailure, state: RootState): Outcome {
    const { conference, membersOnly } = state['features/base/conference'];
    const [detail, untilHost] = 'params' in error ? error.params : [];

    switch (error.name) {
        case VirelConnectionErrors.PASSWORD_REQUIRED:
            // A login doesn't help against a token that was refused.
            return { next: state['features/base/jwt'].jwt ? 'countdown' : 'logIn' };
        case VirelConferenceErrors.AUTHENTICATION_REQUIRED:
            return { next: 'waitForHost' };
        case VirelConferenceErrors.MEMBERS_ONLY_ERROR:
            return { next: untilHost ? 'lobbyUntilHost' : 'lobby' };
        case VirelConferenceErrors.PASSWORD_REQUIRED:
            return { next: 'password' };
        case VirelConferenceErrors.DISPLAY_NAME_REQUIRED:
            return { next: 'name' };
        case VirelConferenceErrors.CONFERENCE_ACCESS_DENIED:
            return { next: 'farewell', text: membersOnly ? 'lobby.joinRejectedMessage' : 'lobby.joinRejectedTitle' };
        case VirelConferenceErrors.CONFERENCE_DESTROYED: {
            const known = Object.entries(TRIGGER_READY_TO_CLOSE_REASONS).find(([, reason]) => reason === detail);

            return known ? { next: 'farewell', text: known[0] } : { next: 'leave' };
        }
        case VirelConferenceErrors.CONFERENCE_MAX_USERS:
            return restoreConferenceOptions(state)
                ? { next: 'mainRoom' }
                : { next: 'farewell', text: 'dialog.maxUsersLimitReached' };
        case VirelConferenceErrors.CONFERENCE_RESTARTED:
            if (!state['features/base/config'].enableForcedReload) {
                return { next: 'offerReturn', text: 'dialog.sessionRestarted' };
            }

            // Who was not in yet would ask again and again while the server restarts.
            return { next: conference ? 'reload' : 'countdown' };
        case VirelConferenceErrors.CONNECTION_ERROR:
            return {
                next: 'offerReturn',
                text: detail ? { key: 'dialog.connectErrorWithMsg', params: { msg: detail } } : 'dialog.connectError'
            };
        default:
            return { next: isSplitBrain(error, state) || wasAway(state) ? 'reload' : 'countdown' };
    }
}

/** The server sent this client to another machine than the others of its meeting; opening it again brings them together. */
function isSplitBrain(error: ConferenceFailure | ConnectionFailure, state: RootState): boolean {
    if (!('details' in error) || error.message !== 'item-not-found' || !error.details?.shard_changed) {
        return false;
    }
    const { timeEstablished } = state['features/base/connection'];
    const { _immediateReloadThreshold } = state['features/base/config'];
    const threshold =
        typeof _immediateReloadThreshold === 'number' ? _immediateReloadThreshold : IMMEDIATE_RELOAD_THRESHOLD;

    return timeEstablished === undefined || Date.now() - timeEstablished <= threshold;
}

/** The phone was away, not the service: nobody else comes back at this moment. */
function wasAway(state: RootState): boolean {
    const { timeEstablished = Number.POSITIVE_INFINITY, wasOffline } = state['features/base/connection'];
    const { appState, since = 0 } = state['features/background'];
    const hasReturned = appState === 'active' && timeEstablished < since && Date.now() - since < RETURN_TIME;

    return state['features/base/net-info'].isOnline && (wasOffline || hasReturned);
}

/** Decides what follows for a user who was removed. When it was their own second device there is nothing to tell. */
export function getOutcomeOfRemoval(by: VirelParticipant | undefined, state: RootState): Outcome {
    return by && !by.isReplaced()
        ? {
              next: 'farewell',
              text: {
                  key: 'dialog.kickTitle',
                  params: { participantDisplayName: getParticipantDisplayName(state, by.getId()) }
              }
          }
        : { next: 'leave' };
}
