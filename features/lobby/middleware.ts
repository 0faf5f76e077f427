/*
 * Ties the lobby to the life of a conference. A failed join is turned into the lobby screen, a
 * knock, a prompt for a name or the end of the waiting, and joining hides the screen. For
 * moderators, conference events fill and empty the list of who waits, and an observer of that list
 * renews the notice with its actions. The module-wide isAsking outlives single attempts to join,
 * which lets a knock be repeated after a lost line.
 */
import { conferenceWillJoin } from '../base/conference/actions';
import { observeJoinedConference, observeMeeting } from '../base/conference/functions';
import { joinAgain } from '../base/conference/join';
import { sendLocalParticipant } from '../base/conference/localUser';
import { hearMessage, type Payload } from '../base/conference/messages';
import { VirelConferenceEvents } from '../base/lib-virel-meet';
import { getFirstLoadableAvatarUrl } from '../base/participants/avatar';
import {
    getNormalizedDisplayName,
    getParticipantById,
    getParticipantDisplayName,
    isLocalParticipantModerator,
    isParticipantModerator
} from '../base/participants/functions';
import { observe } from '../base/redux/functions';
import type { ActionOf, Middleware, RootState, Store } from '../base/redux/types';
import { playSound } from '../base/sounds/actions';
import { openLobbyChat } from '../chat/lobby';
import { openDisplayNamePrompt } from '../display-name/actions';
import { openParticipantsPane } from '../mobile/navigation/conferenceNavigation';
import { showNotification } from '../notifications/actions';
import {
    LOBBY_NEWS_NOTIFICATION_ID,
    LOBBY_NOTIFICATION_ID,
    NOTIFICATION_TIMEOUT_TYPE
} from '../notifications/constants';
import { tellWhoWantsIn } from '../notifications/newcomers';
import { isPrejoinEnabledInConfig, shouldAutoKnock } from '../prejoin/functions';
import { isTestModeEnabled } from '../testing/functions';
import {
    hideLobbyScreen,
    knockingParticipantLeft,
    openLobbyScreen,
    participantIsKnockingOrUpdated,
    setKnockingParticipantApproval,
    setLobbyModeEnabled,
    setPasswordJoinFailed,
    startKnocking
} from './actions';
import { getKnockingParticipants } from './functions';
import { hearLobbyChat, moderatorLeft, showLobbyChatButton } from './lobbyChat';

/** The user asks to be let in, and goes on asking after a lost line, until somebody answers. */
let isAsking = false;

/**
 * Where a case ends with break, its work is done before the action reaches the reducers; where it
 * returns, the work follows them.
 */
export const middleware: Middleware = store => next => action => {
    switch (action.type) {
        case 'CONFERENCE_FAILED': {
            // The failure changes the state, but the decision needs both sides: whether the user
            // was knocking or already members only before it, and the new state for what is
            // dispatched.
            const before = store.getState();
            const result = next(action);

            conferenceFailed(store, action, before);

            return result;
        }
        case 'CONFERENCE_JOINED':
            isAsking = false;
            store.dispatch(hideLobbyScreen());
            break;
        // Done before the action is passed on, while the conference and the list of who waits are
        // still in the state.
        case 'CONFERENCE_WILL_LEAVE':
            // There may be no other moderator who could tell it.
            moderatorLeft(store, action.conference?.myLobbyUserId());
            break;
        // The person has to be in the list first, because findAvatar looks them up there by id.
        case 'KNOCKING_PARTICIPANT_ARRIVED_OR_UPDATED': {
            const result = next(action);

            findAvatar(store, action.participant.id);

            return result;
        }
        case 'SET_KNOCKING_STATE':
            isAsking = action.knocking;
            break;
    }

    return next(action);
};

/** Once the failure is in the state: shows the way in that the lobby offers, or ends the waiting. */
function conferenceFailed({ dispatch, getState }: Store, action: ActionOf<'CONFERENCE_FAILED'>, before: RootState) {
    const { conference, outcome } = action;

    switch (outcome.next) {
        case 'lobby':
        case 'lobbyUntilHost': {
            // Unset at the first refusal, set when somebody already in the lobby is refused again.
            // That is how a wrong password is told apart from the first arrival:
            // Boolean(membersOnly) is false, then true.
            const { membersOnly } = before['features/base/conference'];
            // The name was what was missing, and there is no prejoin page in between, so the knock
            // follows without another tap.
            const knocksWithName =
                before['features/lobby'].isDisplayNameRequiredError && !isPrejoinEnabledInConfig(before);
            // Example: the user knocks, the line drops and the waiting ends with it, but isAsking
            // stays true; the next refusal finds knocking false and knocks again. After a wrong
            // password knocking is still true, so this is false and no second knock comes from it.
            const asksAgain = isAsking && !before['features/lobby'].knocking;

            // The screen is opened before the knock, so the waiting shows on it. Until a host is
            // there, the knock needs no further condition.
            dispatch(openLobbyScreen());
            if (shouldAutoKnock(before) || knocksWithName || asksAgain || outcome.next === 'lobbyUntilHost') {
                dispatch(startKnocking());
            }
            if (membersOnly) {
                dispatch(conferenceWillJoin(membersOnly));
            }
            // Who waits already, and is refused again, has tried the meeting's password.
            dispatch(setPasswordJoinFailed(Boolean(membersOnly)));
            break;
        }
        case 'name': {
            // Runs when the prompt is submitted, not now, and reads the state then, so the new
            // name is in it. The name is sent before the conference is joined again, or the next
            // attempt would go out with the old one.
            const joinWithName = () => {
                sendLocalParticipant(getState(), conference);
                dispatch(joinAgain(conference));
            };

            dispatch(openDisplayNamePrompt({ onPostSubmit: joinWithName }));
            break;
        }
        default:
            // A farewell is final and ends the asking. After other failures isAsking keeps its
            // value, so that a later attempt can repeat the knock.
            isAsking &&= outcome.next !== 'farewell';
            dispatch(hideLobbyScreen());
    }
}

/** The picture of somebody who waits, as soon as it is found to load. */
async function findAvatar({ dispatch, getState }: Store, id: string) {
    // A function because it is needed twice: the list can change while the picture is being looked
    // for.
    const find = () => getKnockingParticipants(getState()).find(participant => participant.id === id);
    const participant = find();

    // Stops when a picture is already known, so the update that stores it doesn't start another
    // search. It also respects the setting against requests to third parties.
    if (!participant || participant.loadableAvatarUrl || getState()['features/base/config'].disableThirdPartyRequests) {
        return;
    }
    const { src } = (await getFirstLoadableAvatarUrl(participant, getState())) ?? {};

    // Looked up again after the wait: an update for somebody who has left in the meantime could
    // put them back in the list.
    if (typeof src === 'string' && find()) {
        dispatch(participantIsKnockingOrUpdated({ id, loadableAvatarUrl: src }));
    }
}

/** Somebody tells what a moderator did at the lobby. */
function tellWhatHappened({ event, name, value }: Payload, from: string, { dispatch, getState }: Store) {
    // For LOBBY-ENABLED the value picks the text: the same event with false tells that the lobby
    // was turned off.
    const events: Record<string, string | undefined> = {
        'LOBBY-ACCESS-DENIED': 'lobby.notificationLobbyAccessDenied',
        'LOBBY-ACCESS-GRANTED': 'lobby.notificationLobbyAccessGranted',
        'LOBBY-ENABLED': value ? 'lobby.notificationLobbyEnabled' : 'lobby.notificationLobbyDisabled'
    };

    // Nobody else can have done it.
    if (!isParticipantModerator(getParticipantById(getState(), from))) {
        return;
    }
    // The event name comes from a message, so it is looked up among the own keys. A name such as
    // toString finds nothing there and leaves the description out, instead of yielding an
    // inherited function.
    dispatch(
        showNotification(
            {
                descriptionArguments: {
                    originParticipantName: getParticipantDisplayName(getState(), from),
                    targetParticipantName: getNormalizedDisplayName(String(name ?? ''))
                },
                descriptionKey: Object.hasOwn(events, String(event)) ? events[String(event)] : undefined,
                titleKey: 'lobby.notificationTitle',
                uid: LOBBY_NEWS_NOTIFICATION_ID
            },
            isTestModeEnabled(getState()) ? NOTIFICATION_TIMEOUT_TYPE.STICKY : NOTIFICATION_TIMEOUT_TYPE.MEDIUM
        )
    );
}

export const observers = [
    observeMeeting(() => {
        // The wish to be let in belongs to one meeting and must not lead to a knock at another.
        isAsking = false;
    }),
    hearMessage('lobby-notify', message => message, tellWhatHappened),
    observeJoinedConference((conference, store) => {
        const { dispatch } = store;
        const events = VirelConferenceEvents;

        // Can fire again during a meeting; hearLobbyChat ignores a conference it already listens
        // to.
        conference?.on(events.MEMBERS_ONLY_CHANGED, enabled => {
            dispatch(setLobbyModeEnabled(enabled));
            if (enabled) {
                hearLobbyChat(conference, store);
            }
        });
        conference?.on(events.LOBBY_USER_JOINED, (id, name) => {
            dispatch(participantIsKnockingOrUpdated({ id, name }));
            dispatch(playSound('KNOCKING_PARTICIPANT_SOUND'));
        });
        // The id is spread last, so nothing in the changes can point the update at somebody else.
        conference?.on(events.LOBBY_USER_UPDATED, (id, changes) =>
            dispatch(participantIsKnockingOrUpdated({ ...changes, id }))
        );
        conference?.on(events.LOBBY_USER_LEFT, id => {
            dispatch(knockingParticipantLeft(id));
            // Moderators have their place there too.
            moderatorLeft(store, id);
        });
    }),
    observe(isLocalParticipantModerator, (isModerator, { dispatch, getState }) => {
        // Who is none any more can't let anybody in, and isn't told who leaves.
        for (const { id } of isModerator ? [] : getKnockingParticipants(getState())) {
            // For somebody who has become a moderator the loop has an empty list, and nobody is
            // dropped.
            dispatch(knockingParticipantLeft(id));
        }
    }),
    observe(getKnockingParticipants, (waiting, { dispatch, getState }) =>
        dispatch(
            tellWhoWantsIn(
                LOBBY_NOTIFICATION_ID,
                waiting.map(participant => ({
                    // The actions are made anew with each change of the list. They hold the id and
                    // not a position, so an answer reaches the right person even if others have
                    // come or gone. The chat is left out when another moderator already talks with
                    // this person.
                    admit: () => dispatch(setKnockingParticipantApproval(participant.id, true)),
                    chat: showLobbyChatButton(participant, getState())
                        ? () => dispatch(openLobbyChat(participant.id))
                        : undefined,
                    name: participant.name,
                    reject: () => dispatch(setKnockingParticipantApproval(participant.id, false))
                })),
                openParticipantsPane
            )
        )
    )
];
