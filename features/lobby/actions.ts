/*
 * Serves both sides of the lobby. Whoever waits outside can knock, give up or join with a
 * password; inside, people are admitted or denied, and the lobby is switched on or off. The plain
 * actions only describe a change to the store. The thunks for admitting and switching dispatch
 * nothing and only call the conference object.
 */
import { conferenceWillJoin, setPassword } from '../base/conference/actions';
import { getCurrentConference } from '../base/conference/functions';
import { sendLocalParticipant } from '../base/conference/localUser';
import { openDialog } from '../base/dialog/actions';
import { VirelConferenceErrors } from '../base/lib-virel-meet';
import { getLocalParticipant, getNormalizedDisplayName } from '../base/participants/functions';
import type { Action, Thunk } from '../base/redux/types';
import { appNavigate } from '../meeting-entry/actions';
import { isEnablingLobbyAllowed } from './functions';
import { hearLobbyChat } from './lobbyChat';
import { logger } from './logger';
import type { KnockingParticipant } from './types';

/**
 * Spreading an undefined name adds no key, so a participant without a name passes through
 * unchanged.
 */
export const participantIsKnockingOrUpdated = (participant: KnockingParticipant): Action => ({
    type: 'KNOCKING_PARTICIPANT_ARRIVED_OR_UPDATED',
    participant: { ...participant, ...(participant.name && { name: getNormalizedDisplayName(participant.name) }) }
});

export const knockingParticipantLeft = (id: string): Action => ({ type: 'KNOCKING_PARTICIPANT_LEFT', id });

const setKnockingState = (knocking: boolean): Action => ({ type: 'SET_KNOCKING_STATE', knocking });

export const setLobbyModeEnabled = (enabled: boolean): Action => ({ type: 'SET_LOBBY_MODE_ENABLED', enabled });

export const openLobbyScreen = (): Action => ({ type: 'SET_LOBBY_VISIBILITY', visible: true });

export const hideLobbyScreen = (): Action => ({ type: 'SET_LOBBY_VISIBILITY', visible: false });

export const setPasswordJoinFailed = (failed: boolean): Action => ({ type: 'SET_PASSWORD_JOIN_FAILED', failed });

/** Asks the moderators to be let in. */
export function startKnocking(): Thunk {
    return (dispatch, getState) => {
        const { membersOnly } = getState()['features/base/conference'];

        // Without such a conference there is nothing to knock at, and the thunk does nothing.
        if (membersOnly) {
            const { email, name } = getLocalParticipant(getState()) ?? {};

            dispatch(conferenceWillJoin(membersOnly));
            sendLocalParticipant(getState(), membersOnly);
            // Not awaited: the chat is connected and the knocking state set while the answer is
            // still pending. A catch handler never runs synchronously, so even an immediate
            // rejection resets the state after it was set below, and not before.
            membersOnly.joinLobby(name, email).catch(error => {
                logger.error('Failed to join the lobby', error);
                // By the time the request fails, the user may have left or be at another meeting,
                // whose state a late answer must not touch.
                if (getState()['features/base/conference'].membersOnly !== membersOnly) {
                    return;
                }
                // Nobody was asked, so the user may ask again.
                dispatch(setKnockingState(false));
                if (error?.name === VirelConferenceErrors.NOT_ALLOWED_ERROR) {
                    // The lobby was closed meanwhile, and nothing else may hold the user back.
                    membersOnly.join();
                } else {
                    // Any other failure leaves the user outside with a message, and knocking is
                    // possible again because the state was reset above.
                    dispatch(openDialog('MessageDialog', { contentKey: 'dialog.connectError' }));
                }
            });
            hearLobbyChat(membersOnly, { dispatch, getState });
            dispatch(setKnockingState(true));
        }
    };
}

/** Gives up waiting, and leaves the meeting. */
export function cancelKnocking(): Thunk {
    return dispatch => {
        // The lobby's state is reset before the navigation starts, so that nothing that runs
        // during it still finds the user waiting.
        dispatch(setKnockingState(false));
        dispatch(hideLobbyScreen());
        dispatch(appNavigate());
    };
}

export function joinWithPassword(password: string): Thunk {
    return (dispatch, getState) => {
        const conference = getCurrentConference(getState());

        // The join method is handed over and not called here, along with the conference that it
        // belongs to. Without a current conference both are undefined.
        dispatch(setPassword(conference, conference?.join, password));
    };
}

/**
 * Only passes the decision to the conference. The entry of the one who knocks isn't removed here;
 * that takes a separate knockingParticipantLeft.
 */
export function setKnockingParticipantApproval(id: string, approved: boolean): Thunk {
    return (_, getState) => {
        const conference = getCurrentConference(getState());

        if (approved) {
            conference?.lobbyApproveAccess(id);
        } else {
            conference?.lobbyDenyAccess(id);
        }
    };
}

/**
 * Sends all ids in one call, where a single approval passes a plain string. Without a conference
 * nothing is sent.
 */
export function admitMultiple(participants: KnockingParticipant[]): Thunk {
    return (_, getState) => getCurrentConference(getState())?.lobbyApproveAccess(participants.map(({ id }) => id));
}

/** Asks for it; rejects when the meeting refuses. The state follows what the meeting tells. */
export function toggleLobbyMode(enabled: boolean): Thunk<Promise<void>> {
    return async (_, getState) => {
        const conference = getCurrentConference(getState());

        if (!enabled) {
            // Not awaited, unlike enabling, so the promise resolves without waiting for an answer.
            conference?.disableLobby();
        } else if (isEnablingLobbyAllowed(getState())) {
            await conference?.enableLobby();
        } else {
            // The promise resolves in this case, too, so a caller learns from the lobby's state,
            // and not from the promise, whether the lobby is on.
            logger.info('Ignoring enable lobby request because there are visitors in the call already.');
        }
    };
}
