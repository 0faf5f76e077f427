/*
 * Decides what becomes of a conference after a failure. `handleConferenceFailed` first does what
 * the kind of error calls for, then follows the outcome that came with the action: back to the
 * main room, leave for good, or keep the conference for another try. `failConferencesOf` turns the
 * failure of a connection into one failure for each conference on it, while `explainTokenFailure`
 * only logs and notifies. Leaving goes through `leaveOnce`, so two requests for the same
 * conference share one leave.
 */
import type { VirelConference } from 'lib-virel-meet';

import { createNotAllowedErrorEvent, createOfferAnswerFailedEvent } from '../../analytics/events';
import { sendAnalytics } from '../../analytics/functions';
import { showErrorNotification } from '../../notifications/actions';
import { NOTIFICATION_TIMEOUT_TYPE } from '../../notifications/constants';
import { overwriteConfig } from '../config/actions';
import { connectionDisconnected, disconnect } from '../connection/actions';
import { i18nInstance } from '../i18n/i18next';
import { validateJwt } from '../jwt/validateJwt';
import { VirelConferenceErrors, VirelConnectionErrors } from '../lib-virel-meet';
import type { ActionOf, Store } from '../redux/types';
import { conferenceFailed, conferenceWillLeave, leaveOnce } from './actions';
import { CONFERENCE_LEAVE_REASONS } from './constants';
import { forEachConference } from './functions';
import { connectAndJoin } from './join';
import { logger } from './logger';
import { restoreConferenceOptions } from './options';
import { isWayIn } from './outcome';

const { LONG } = NOTIFICATION_TIMEOUT_TYPE;

/** Gives a conference up unless there is still a way in, after its failure has reached the state. */
export function handleConferenceFailed(store: Store, { conference, error, outcome }: ActionOf<'CONFERENCE_FAILED'>) {
    const { dispatch } = store;

    // The error's name only selects side effects here. Whether the conference is given up is
    // decided after the switch, from `outcome`, so a name without a case still gets that far.
    switch (error.name) {
        case VirelConferenceErrors.CONFERENCE_RESTARTED:
            if (outcome.next !== 'offerReturn') {
                dispatch(
                    showErrorNotification(
                        {
                            description: 'Restart initiated because of a bridge failure',
                            titleKey: 'dialog.sessionRestarted'
                        },
                        LONG
                    )
                );
            }
            break;
        case VirelConferenceErrors.CONNECTION_ERROR: {
            const connection = conference.getConnection();

            dispatch(connectionDisconnected(connection));
            // The state has let go of it, so nobody else would close it.
            dispatch(leaveOnce(conference, CONFERENCE_LEAVE_REASONS.UNRECOVERABLE_ERROR)).then(() =>
                connection.disconnect()
            );
            break;
        }
        case VirelConferenceErrors.NOT_ALLOWED_ERROR:
            sendAnalytics(createNotAllowedErrorEvent('conference', error.params[0]));
            break;
        case VirelConferenceErrors.OFFER_ANSWER_FAILED:
            sendAnalytics(createOfferAnswerFailedEvent());
            break;
    }

    // Nobody awaits this way back, so a rejection from any of its steps has to be caught here.
    if (outcome.next === 'mainRoom') {
        returnToMainRoom(store, conference).catch(reason => logger.error('Failed to return', reason));
    } else if (!isWayIn(outcome)) {
        // After a CONNECTION_ERROR this may be the second request to leave; `leaveOnce` then
        // returns the promise it already has. A conference with a way in is kept because
        // `setPassword` and `joinAgain` call `join` on that same object.
        dispatch(leaveOnce(conference, CONFERENCE_LEAVE_REASONS.UNRECOVERABLE_ERROR));
    }
}

/** Where the visitors watch is full: back to the main room, from where the user was sent. */
async function returnToMainRoom({ dispatch, getState }: Store, conference: VirelConference) {
    dispatch(
        showErrorNotification(
            {
                descriptionKey: 'dialog.maxUsersLimitReached',
                titleKey: 'dialog.maxUsersLimitReachedTitle'
            },
            LONG
        )
    );
    // Has to be in the state before `connectAndJoin`, since `createConference` builds the new
    // conference's options from the state.
    dispatch(overwriteConfig(restoreConferenceOptions(getState())!));
    dispatch(conferenceWillLeave(conference));
    // The leave needs the connection, so it settles before the disconnect. As `leaveOnce` never
    // rejects, the way back goes on even when the library refuses to leave.
    await dispatch(leaveOnce(conference));
    await dispatch(disconnect());
    await dispatch(connectAndJoin());
}

/** Explains to the user, as far as the token itself tells, why the server refused it. */
export function explainTokenFailure({ dispatch, getState }: Store, { error }: ActionOf<'CONNECTION_FAILED'>) {
    const { jwt } = getState()['features/base/jwt'];

    if (!jwt) {
        return;
    }
    // One sentence for each problem found in the token, in the user's language; with no problem
    // found the result is empty and the general text is shown below.
    const reason = validateJwt(jwt)
        .map(({ key, args }) => i18nInstance.t(`dialog.tokenAuthFailedReason.${key}`, args))
        .join(' ');

    if (error.message) {
        logger.error(`JWT error: ${error.message}`);
    }
    if (reason) {
        logger.error('JWT parsing errors:', reason);
    }
    // Other connection errors are only logged here, even when the token has problems.
    if (error.name === VirelConnectionErrors.PASSWORD_REQUIRED) {
        dispatch(
            showErrorNotification(
                {
                    descriptionArguments: { reason },
                    descriptionKey: reason ? 'dialog.tokenAuthFailedWithReasons' : 'dialog.tokenAuthFailed',
                    titleKey: 'dialog.tokenAuthFailedTitle'
                },
                LONG
            )
        );
    }
}

/** Takes the conferences down with their connection. */
export function failConferencesOf({ dispatch, getState }: Store, action: ActionOf<'CONNECTION_FAILED'>) {
    const { connection, error } = action;
    const affected = new Set<VirelConference>();

    // Collected first and dispatched afterwards, because each failure may change the state being
    // visited. The set matters: a conference that is being left is visited twice but must fail
    // once.
    forEachConference(getState(), conference => {
        if (conference.getConnection() === connection) {
            affected.add(conference);
        }

        // A falsy result would end the visit at the first conference.
        return true;
    });
    for (const conference of affected) {
        dispatch(conferenceFailed(conference, error.name ?? ''));
    }
}
