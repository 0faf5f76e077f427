import type { VirelConference } from 'lib-virel-meet';

import { conferenceWillJoin, leaveOnce } from '../base/conference/actions';
import { CONFERENCE_LEAVE_REASONS } from '../base/conference/constants';
import { joinAgain } from '../base/conference/join';
import { sendLocalParticipant } from '../base/conference/localUser';
import { VirelConferenceErrors, VirelConferenceEvents } from '../base/lib-virel-meet';
import { observe } from '../base/redux/functions';
import type { ActionOf, Dispatch, Middleware, Store } from '../base/redux/types';
import { openDisplayNamePrompt } from '../display-name/actions';
import { hideNotification, showErrorNotification, showNotification } from '../notifications/actions';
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
        case 'CONFERENCE_FAILED':
            return handleConferenceFailed(store, next, action);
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

function handleConferenceFailed(
    { dispatch, getState }: Store,
    next: (action: ActionOf<'CONFERENCE_FAILED'>) => unknown,
    action: ActionOf<'CONFERENCE_FAILED'>
) {
    const { conference, error } = action;
    const before = getState();
    const { membersOnly } = before['features/base/conference'];

    if (error.name === VirelConferenceErrors.MEMBERS_ONLY_ERROR) {
        error.recoverable ??= true;

        const result = next(action);
        const [, waitsForHost] = error.params;
        const knocksWithName = before['features/lobby'].isDisplayNameRequiredError && !isPrejoinEnabledInConfig(before);

        dispatch(openLobbyScreen());
        if (shouldAutoKnock(before) || knocksWithName || waitsForHost) {
            dispatch(startKnocking());
        }
        if (membersOnly) {
            dispatch(conferenceWillJoin(membersOnly));
        }
        // Who waits already, and is refused again, has tried the meeting's password.
        dispatch(setPasswordJoinFailed(Boolean(membersOnly)));

        return result;
    }
    if (error.name === VirelConferenceErrors.DISPLAY_NAME_REQUIRED) {
        error.recoverable ??= true;

        const result = next(action);
        const joinWithName = () => {
            sendLocalParticipant(getState(), conference);
            dispatch(joinAgain(conference));
        };

        dispatch(openDisplayNamePrompt({ onPostSubmit: joinWithName }));

        return result;
    }
    dispatch(hideLobbyScreen());

    const result = next(action);

    if (error.name === VirelConferenceErrors.CONFERENCE_ACCESS_DENIED) {
        tellRejection(dispatch, conference);
    }

    return result;
}

/** Once the conference is left, since that clears all notices. */
async function tellRejection(dispatch: Dispatch, conference: VirelConference) {
    await dispatch(leaveOnce(conference, CONFERENCE_LEAVE_REASONS.UNRECOVERABLE_ERROR));
    dispatch(
        showErrorNotification(
            {
                descriptionKey: 'lobby.joinRejectedMessage',
                hideErrorSupportLink: true,
                titleKey: 'lobby.joinRejectedTitle'
            },
            NOTIFICATION_TIMEOUT_TYPE.LONG
        )
    );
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
            conference?.on(events.LOBBY_USER_JOINED, (id, name) =>
                dispatch(participantIsKnockingOrUpdated({ id, name }))
            );
            conference?.on(events.LOBBY_USER_UPDATED, (id, changes) =>
                dispatch(participantIsKnockingOrUpdated({ ...changes, id }))
            );
            conference?.on(events.LOBBY_USER_LEFT, id => dispatch(knockingParticipantLeft(id)));
        }
    )
];
