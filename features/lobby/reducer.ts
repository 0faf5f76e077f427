/*
 * Folds lobby actions and the turns of a conference into one state object. Joining, leaving or
 * failing for good goes through `forgetLobby`, which keeps `isDisplayNameRequiredError` and
 * `lobbyVisible`; a change of room puts everything back to the defaults. Waiting participants are
 * keyed by `id`, and edits to their chats go through `changeParticipants`, which keeps the old
 * state when nobody changed.
 */
import { isWayIn } from '../base/conference/outcome';
import { assign, set } from '../base/redux/functions';
import type { Action } from '../base/redux/types';
import type { KnockingParticipant, LobbyState } from './types';

const DEFAULT_STATE: LobbyState = {
    isDisplayNameRequiredError: false,
    knocking: false,
    knockingParticipants: [],
    lobbyEnabled: false,
    lobbyVisible: false,
    passwordJoinFailed: false
};

export function reducer(state: LobbyState = DEFAULT_STATE, action: Action): LobbyState {
    switch (action.type) {
        case 'CONFERENCE_FAILED':
            if (isWayIn(action.outcome)) {
                // A failure that still leaves a way in must not wipe the lobby, as the user may be
                // about to knock. The flag raised here falls again only with `SET_ROOM`.
                return action.outcome.next === 'name' ? set(state, 'isDisplayNameRequiredError', true) : state;
            }

            return forgetLobby(state);
        case 'CONFERENCE_JOINED':
        case 'CONFERENCE_WILL_LEAVE':
            return forgetLobby(state);
        case 'SET_ROOM':
            return DEFAULT_STATE;
        case 'SET_PASSWORD':
            return set(state, 'passwordJoinFailed', false);
        case 'KNOCKING_PARTICIPANT_ARRIVED_OR_UPDATED': {
            const { participant } = action;
            const known = state.knockingParticipants.find(({ id }) => id === participant.id);
            // Compares by identity, so with nobody known all stay. An update moves its participant
            // to the end: [a, b] with news of a becomes [b, a]. Fields that the news lacks, such
            // as `chattingWithModerator`, survive the merge.
            const others = state.knockingParticipants.filter(each => each !== known);

            return set(state, 'knockingParticipants', [...others, { ...known, ...participant }]);
        }
        case 'KNOCKING_PARTICIPANT_LEFT':
            return set(
                state,
                'knockingParticipants',
                state.knockingParticipants.filter(({ id }) => id !== action.id)
            );
        case 'SET_KNOCKING_STATE':
            return assign(state, { knocking: action.knocking, passwordJoinFailed: false });
        case 'SET_LOBBY_MODE_ENABLED':
            return set(state, 'lobbyEnabled', action.enabled);
        case 'SET_LOBBY_VISIBILITY':
            return set(state, 'lobbyVisible', action.visible);
        case 'SET_PASSWORD_JOIN_FAILED':
            return set(state, 'passwordJoinFailed', action.failed);
        case 'SET_LOBBY_PARTICIPANT_CHAT_STATE':
            return changeParticipants(state, participant =>
                participant.id === action.participant.id
                    ? { ...participant, chattingWithModerator: action.moderator.id }
                    : participant
            );
        case 'REMOVE_LOBBY_CHAT_WITH_MODERATOR':
            return changeParticipants(state, participant =>
                participant.chattingWithModerator === action.moderatorId
                    ? { ...participant, chattingWithModerator: undefined }
                    : participant
            );
        default:
            return state;
    }
}

/** Each meeting tells anew who waits for it. */
const forgetLobby = (state: LobbyState): LobbyState =>
    assign(state, {
        knocking: false,
        knockingParticipants: state.knockingParticipants.length > 0 ? [] : state.knockingParticipants,
        lobbyEnabled: false,
        passwordJoinFailed: false
    });

/**
 * `change` must return the very same object for a participant it leaves alone, since a fresh copy
 * counts as a change even with equal fields.
 */
function changeParticipants(
    state: LobbyState,
    change: (participant: KnockingParticipant) => KnockingParticipant
): LobbyState {
    const changed = state.knockingParticipants.map(change);

    // `map` builds a new array each time, so only comparing the entries one by one shows whether
    // the old state can stay.
    return changed.some((participant, index) => participant !== state.knockingParticipants[index])
        ? { ...state, knockingParticipants: changed }
        : state;
}
