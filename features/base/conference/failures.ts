import type { VirelConference } from 'lib-virel-meet';
import { createNotAllowedErrorEvent, createOfferAnswerFailedEvent } from '../../analytics/events';
import { sendAnalytics } from '../../analytics/functions';
import { reloadNow } from '../../app/actions';
import { showErrorNotification } from '../../notifications/actions';
import { NOTIFICATION_TIMEOUT_TYPE } from '../../notifications/constants';
import { openPageReloadDialog } from '../../overlay/actions';
import { overwriteConfig } from '../config/actions';
import { connect, connectionDisconnected, disconnect } from '../connection/actions';
import { i18nInstance } from '../i18n/i18next';
import { validateJwt } from '../jwt/validateJwt';
import { VirelConferenceErrors, VirelConnectionErrors } from '../lib-virel-meet';
import type { ActionOf, Store } from '../redux/types';
import { conferenceFailed, conferenceWillLeave, leaveOnce } from './actions';
import { CONFERENCE_LEAVE_REASONS } from './constants';
import { forEachConference } from './functions';
import { logger } from './logger';
import { restoreConferenceOptions } from './options';

const { LONG } = NOTIFICATION_TIMEOUT_TYPE;

/** After the failure has reached the state, and everybody who can recover from it has said so. */
export function handleConferenceFailed(
    store: Store,
    { conference, error }: ActionOf<'CONFERENCE_FAILED'>,
    wasJoined: boolean
) {
    const { dispatch, getState } = store;
    const [detail] = error.params;
    const isRestart = error.name === VirelConferenceErrors.CONFERENCE_RESTARTED;
    const willReload = isRestart && Boolean(getState()['features/base/config'].enableForcedReload);

    switch (error.name) {
        case VirelConferenceErrors.CONFERENCE_RESTARTED:
            if (willReload) {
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
            dispatch(
                showErrorNotification(
                    {
                        descriptionArguments: { msg: detail },
                        descriptionKey: detail ? 'dialog.connectErrorWithMsg' : 'dialog.connectError',
                        titleKey: 'connection.CONNFAIL'
                    },
                    LONG
                )
            );
            break;
        }
        case VirelConferenceErrors.CONFERENCE_MAX_USERS:
            dispatch(
                showErrorNotification(
                    {
                        descriptionKey: 'dialog.maxUsersLimitReached',
                        hideErrorSupportLink: true,
                        titleKey: 'dialog.maxUsersLimitReachedTitle'
                    },
                    LONG
                )
            );
            returnToMainRoom(store, conference).catch(reason => logger.error('Failed to return', reason));
            break;
        case VirelConferenceErrors.NOT_ALLOWED_ERROR:
            sendAnalytics(createNotAllowedErrorEvent('conference', detail));
            break;
        case VirelConferenceErrors.OFFER_ANSWER_FAILED:
            sendAnalytics(createOfferAnswerFailedEvent());
            break;
    }

    if (!error.recoverable) {
        dispatch(leaveOnce(conference, CONFERENCE_LEAVE_REASONS.UNRECOVERABLE_ERROR));
    }
    if (willReload) {
        dispatch(conferenceWillLeave(conference));
        if (wasJoined) {
            dispatch(reloadNow());
        } else {
            // The server still restarts: asking again at once would go on without a pause.
            dispatch(openPageReloadDialog());
        }
    }
}

/** Where the visitors watch is full: back to the main room, from where the user was sent. */
async function returnToMainRoom({ dispatch, getState }: Store, conference: VirelConference) {
    const options = restoreConferenceOptions(getState());

    if (options) {
        dispatch(overwriteConfig(options));
        dispatch(conferenceWillLeave(conference));
        await dispatch(leaveOnce(conference));
        await dispatch(disconnect());
        await dispatch(connect());
    }
}

/** Explains to the user, as far as the token itself tells, why the server refused it. */
export function explainTokenFailure({ dispatch, getState }: Store, { error }: ActionOf<'CONNECTION_FAILED'>) {
    const { jwt } = getState()['features/base/jwt'];

    if (!jwt) {
        return;
    }
    const reason = validateJwt(jwt)
        .map(({ key, args }) => i18nInstance.t(`dialog.tokenAuthFailedReason.${key}`, args))
        .join(' ');

    if (error.message) {
        logger.error(`JWT error: ${error.message}`);
    }
    if (reason) {
        logger.error('JWT parsing errors:', reason);
    }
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

    forEachConference(getState(), conference => {
        if (conference.getConnection() === connection) {
            affected.add(conference);
        }

        return true;
    });
    for (const conference of affected) {
        const failure = conferenceFailed(conference, error.name ?? '');

        failure.error.recoverable = error.recoverable;
        dispatch(failure);
    }
}
