import { conferenceWillJoin } from '../base/conference/actions';
import { joinAgain } from '../base/conference/join';
import { sendLocalParticipant } from '../base/conference/localUser';
import { VirelConferenceEvents } from '../base/lib-virel-meet';
import { observe } from '../base/redux/functions';
import type { ActionOf, Middleware, RootState, Store } from '../base/redux/types';
import { playSound } from '../base/sounds/actions';
import { openDisplayNamePrompt } from '../display-name/actions';
import { hideNotification, showNotification } from '../notifications/actions';
import { LOBBY_NOTIFICATION_ID, NOTIFICATION_ICON, NOTIFICATION_TIMEOUT_TYPE } from '../notifications/constants';
import { isPrejoinEnabledInConfig, shouldAutoKnock } from '../prejoin/functions';
import {
    admitMultiple,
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

export const middleware: Middleware = store => next => action => {
    switch (action.type) {
        case 'CONFERENCE_FAILED': {
            const before = store.getState();
            const result = next(action);

            conferenceFailed(store, action, before);

            return result;
        }
        case 'CONFERENCE_JOINED':
            store.dispatch(hideLobbyScreen());
            break;
        case 'KNOCKING_PARTICIPANT_ARRIVED_OR_UPDATED':
        case 'KNOCKING_PARTICIPANT_LEFT': {
            const result = next(action);

            refreshKnockingNotification(store);

            return result;
        }
    }

    return next(action);
};

/** Once the failure is in the state: shows the way in that the lobby offers, or ends the waiting. */
function conferenceFailed({ dispatch, getState }: Store, action: ActionOf<'CONFERENCE_FAILED'>, before: RootState) {
    const { conference, outcome } = action;

    switch (outcome.next) {
        case 'lobby':
        case 'lobbyUntilHost': {
            const { membersOnly } = before['features/base/conference'];
            const knocksWithName =
                before['features/lobby'].isDisplayNameRequiredError && !isPrejoinEnabledInConfig(before);

            dispatch(openLobbyScreen());
            if (shouldAutoKnock(before) || knocksWithName || outcome.next === 'lobbyUntilHost') {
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
            const joinWithName = () => {
                sendLocalParticipant(getState(), conference);
                dispatch(joinAgain(conference));
            };

            dispatch(openDisplayNamePrompt({ onPostSubmit: joinWithName }));
            break;
        }
        default:
            dispatch(hideLobbyScreen());
    }
}

/** Tells a moderator who waits; a single one can be refused as well. */
function refreshKnockingNotification({ dispatch, getState }: Store) {
    const waiting = getKnockingParticipants(getState());

    if (waiting.length === 0) {
        dispatch(hideNotification(LOBBY_NOTIFICATION_ID));

        return;
    }
    const [{ id, name }] = waiting;
    const answer = (approved: boolean) => () => {
        dispatch(hideNotification(LOBBY_NOTIFICATION_ID));
        dispatch(setKnockingParticipantApproval(id, approved));
    };
    const admitAll = () => {
        dispatch(hideNotification(LOBBY_NOTIFICATION_ID));
        dispatch(admitMultiple(waiting));
    };

    dispatch(
        showNotification(
            waiting.length === 1
                ? {
                      customActionHandler: [answer(true), answer(false)],
                      customActionNameKey: ['participantsPane.actions.admit', 'participantsPane.actions.reject'],
                      customActionType: ['primary', 'destructive'],
                      descriptionKey: 'notify.participantWantsToJoin',
                      icon: NOTIFICATION_ICON.PARTICIPANT,
                      title: name,
                      uid: LOBBY_NOTIFICATION_ID
                  }
                : {
                      customActionHandler: [admitAll],
                      customActionNameKey: ['participantsPane.actions.admitAll'],
                      customActionType: ['primary'],
                      descriptionKey: 'notify.participantsWantToJoin',
                      icon: NOTIFICATION_ICON.PARTICIPANTS,
                      titleArguments: { waitingParticipants: waiting.length },
                      titleKey: 'notify.waitingParticipants',
                      uid: LOBBY_NOTIFICATION_ID
                  },
            NOTIFICATION_TIMEOUT_TYPE.STICKY
        )
    );
}

export const observers = [
    observe(
        state => state['features/base/conference'].conference,
        (conference, { dispatch }) => {
            const events = VirelConferenceEvents;

            conference?.on(events.MEMBERS_ONLY_CHANGED, enabled => dispatch(setLobbyModeEnabled(enabled)));
            conference?.on(events.LOBBY_USER_JOINED, (id, name) => {
                dispatch(participantIsKnockingOrUpdated({ id, name }));
                dispatch(playSound('KNOCKING_PARTICIPANT_SOUND'));
            });
            conference?.on(events.LOBBY_USER_UPDATED, (id, changes) =>
                dispatch(participantIsKnockingOrUpdated({ ...changes, id }))
            );
            conference?.on(events.LOBBY_USER_LEFT, id => dispatch(knockingParticipantLeft(id)));
        }
    )
];
