/*
 * Puts into notifications what the user is told of a recording or live stream. The mode chooses
 * the group of texts and the title, so both kinds share the same code. Pending, started and
 * stopped notices also share an id for each mode and so replace one another, while the link, the
 * time limit and the errors are given none of these ids. Where a name, a setting or a link is
 * needed, a thunk reads the state when it is dispatched; the others are plain actions.
 */
import type { RecordingMode, RecordingStatus, VirelParticipant } from 'lib-virel-meet';

import { inMeeting } from '../base/conference/functions';
import { getMeetingRegion, getRecordingSharingUrl } from '../base/config/functions';
import { i18nInstance } from '../base/i18n/i18next';
import { VirelRecordingConstants } from '../base/lib-virel-meet';
import { getKvormTenant, isKvormMeeting } from '../base/lib-virel-meet/functions';
import { getLocalParticipant, getParticipantById, getParticipantDisplayName } from '../base/participants/functions';
import type { ActionOf, RootState, Thunk } from '../base/redux/types';
import { copyText } from '../base/util/copyText';
import { askService } from '../base/util/serviceClient';
import {
    hideNotification,
    showErrorNotification,
    showNotification,
    showWarningNotification
} from '../notifications/actions';
import { NOTIFICATION_TIMEOUT_TYPE } from '../notifications/constants';
import { getResourceId, isSavingRecordingOnDropbox } from './functions';
import { logger } from './logger';
import type { RecordingSessionData } from './types';

const { error: ERROR, mode: MODE } = VirelRecordingConstants;
const { LONG, SHORT, STICKY } = NOTIFICATION_TIMEOUT_TYPE;

type Notice = ActionOf<'SHOW_NOTIFICATION'>;

/** Recordings and live streams have the same texts, each in its own group of the catalogue. */
const getGroup = (mode: RecordingMode) => (mode === MODE.STREAM ? 'liveStreaming' : 'recording');
const getTitleKey = (mode: RecordingMode) => (mode === MODE.STREAM ? 'dialog.liveStreaming' : 'dialog.recording');

/** How a recording goes is told in one place: each step replaces the one before. */
const getProgressId = (mode: RecordingMode) => `PROGRESS_OF_${mode}_NOTIFICATION`;

/**
 * No timeout is given here; the middleware hides it as soon as a pending session is updated.
 */
export const showPendingRecordingNotification = (mode: RecordingMode): Notice =>
    showNotification({
        descriptionKey: `${getGroup(mode)}.pending`,
        titleKey: getTitleKey(mode),
        uid: getProgressId(mode)
    });

/**
 * Removes whatever notice holds the progress id at that time, so it has to be dispatched before
 * the next step is shown, not after.
 */
export const hidePendingRecordingNotification = (mode: RecordingMode) => hideNotification(getProgressId(mode));

/**
 * Chooses between a text with a name and one without. If Ben started a recording and is still
 * there, the key is "recording.onBy"; if he has left, or nobody is named, it is "recording.on".
 */
function describeActor(state: RootState, mode: RecordingMode, change: 'on' | 'off', who?: string | VirelParticipant) {
    const id = getResourceId(who);
    // Of somebody who has left, no name is known any more.
    const name = id && getParticipantById(state, id) && getParticipantDisplayName(state, id);

    return {
        descriptionArguments: { name },
        descriptionKey: `${getGroup(mode)}.${change}${name ? 'By' : ''}`,
        titleKey: getTitleKey(mode),
        uid: getProgressId(mode)
    };
}

/** Says who started it. In a hosted meeting that one gets a link to share in its place. */
export function showStartedRecordingNotification({ id, initiator, mode }: RecordingSessionData): Thunk {
    return inMeeting(async (dispatch, getState) => {
        const state = getState();
        const url = getRecordingSharingUrl(state);

        // One of these is enough for the plain notice: a live stream has no such link, nor has a
        // deployment without an address for it, a meeting that is not hosted, a recording somebody
        // else started, or one that goes to Dropbox.
        if (
            mode === MODE.STREAM ||
            !url ||
            !isKvormMeeting(state) ||
            getLocalParticipant(state)?.id !== getResourceId(initiator) ||
            isSavingRecordingOnDropbox(state)
        ) {
            dispatch(showNotification(describeActor(state, mode, 'on', initiator), SHORT));

            return;
        }
        try {
            const query = { recordingSessionId: id, region: getMeetingRegion(state), tenant: getKvormTenant(state) };
            const link = await askService(url, { headers: { 'Content-Type': 'application/json' }, query });

            // An answer without a usable link, such as an empty object, takes the same way as a
            // failed request. Otherwise the button below would copy nothing of use.
            if (typeof link?.url !== 'string') {
                throw new Error('The answer names no link');
            }

            // It stays until the user has dealt with it, since the link can be copied only from
            // here. As it has no progress id, the notice that the recording stopped doesn't
            // replace it.
            dispatch(
                showNotification(
                    {
                        actions: [{ labelKey: 'recording.copyLink', onPress: () => copyText(link.url) }],
                        descriptionKey: 'recording.linkGenerated',
                        titleKey: 'recording.on'
                    },
                    STICKY
                )
            );
        } catch (error) {
            // Only the link is missing; the recording itself is not touched. The user gets this
            // error in place of the notice that the recording started.
            logger.error('Could not fetch recording link', error);
            dispatch(showErrorNotification({ titleKey: 'recording.errorFetchingLink' }));
        }
    });
}

export const showStoppedRecordingNotification =
    ({ mode, terminator }: RecordingSessionData): Thunk =>
    (dispatch, getState) => {
        dispatch(showNotification(describeActor(getState(), mode, 'off', terminator), SHORT));
    };

/** Somebody who only writes the meeting down counts as a recorder too. */
export const showTranscriptionNotification =
    (isRunning: boolean): Thunk =>
    (dispatch, getState) => {
        // Takes the texts and the progress id of a recording to a file, so both replace each
        // other's notices. Nobody is passed on, so the text names no one.
        dispatch(showNotification(describeActor(getState(), MODE.FILE, isRunning ? 'on' : 'off'), SHORT));
    };

/** The deployment ends a recording that takes longer; the client only tells it. */
export const showRecordingLimitNotification =
    (mode: RecordingMode): Thunk =>
    (dispatch, getState) => {
        // Without a configured limit both values would be undefined. The middleware passes on
        // whether there is one, for compareSessions to choose this notice.
        const { appName: app, limit } = getState()['features/base/config'].recordingLimit ?? {};

        dispatch(
            showNotification(
                {
                    descriptionArguments: { app, limit },
                    descriptionKey: `${getGroup(mode)}.limitNotificationDescriptionNative`,
                    titleKey: getTitleKey(mode)
                },
                LONG
            )
        );
    };

/** Why a recording or live stream doesn't start or go on. */
export function showRecordingError(mode: RecordingMode, error: string): Notice {
    const group = getGroup(mode);

    // The recorder's error code decides the text. A code not listed here, such as a plain "error",
    // gets the general one at the end.
    switch (error) {
        case ERROR.SERVICE_UNAVAILABLE:
            // The service's name is translated here because it is put into another translated text
            // as an argument.
            return showErrorNotification(
                {
                    descriptionArguments: { serviceName: i18nInstance.t(`${group}.serviceName`) },
                    descriptionKey: 'recording.unavailable',
                    titleKey: `${group}.unavailableTitle`
                },
                LONG
            );
        case ERROR.RESOURCE_CONSTRAINT:
            return showErrorNotification({ descriptionKey: `${group}.busy`, titleKey: `${group}.busyTitle` }, LONG);
        case ERROR.UNEXPECTED_REQUEST:
            // A warning and not an error: a session is already under way, and it is only the
            // second start that was refused.
            return showWarningNotification({
                descriptionKey: `${group}.sessionAlreadyActive`,
                titleKey: `${group}.inProgress`
            });
        default:
            return showErrorNotification(
                { descriptionKey: `${group}.error`, titleKey: `${group}.failedToStart` },
                LONG
            );
    }
}

/**
 * These are the ends of the text keys: a pending live stream gives
 * "liveStreaming.expandedPending", and a recording without a status gives "recording.expandedOn".
 */
const EXPANDED = { off: 'Off', on: 'On', pending: 'Pending' } as const;

/** What the label of a mode says; without a session somebody records in another way. */
export const getExpandedLabelKey = (mode: RecordingMode, status: RecordingStatus = 'on'): string =>
    `${getGroup(mode)}.expanded${EXPANDED[status]}`;
