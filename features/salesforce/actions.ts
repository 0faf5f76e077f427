/*
 * The steps of linking a meeting to a record: offering it, finding records and their owner, and
 * storing the link. The lookups pass their errors on to the caller, whereas linking catches its
 * own and tells them in a notice, as the screen that started it may be gone by then. The notices
 * share one id, so progress gives way to success or failure.
 */
import { getCurrentConference, inMeeting } from '../base/conference/functions';
import { i18nInstance } from '../base/i18n/i18next';
import type { Thunk } from '../base/redux/types';
import { ServiceError } from '../base/util/serviceClient';
import { navigate } from '../mobile/navigation/conferenceNavigation';
import { screen } from '../mobile/navigation/routes';
import { showNotification } from '../notifications/actions';
import {
    NOTIFICATION_TIMEOUT_TYPE,
    NOTIFICATION_TYPE,
    SALESFORCE_LINK_NOTIFICATION_ID
} from '../notifications/constants';
import type { NotificationProps, NotificationTimeoutType } from '../notifications/types';
import { askSalesforce, isSalesforceEnabled } from './functions';
import { logger } from './logger';
import type { SalesforceRecord } from './types';

/** An answer that nobody waits for any more would leave a link that the user believes to have failed. */
const LINK_TIMEOUT = 30_000;

/** Each notice takes the place of the one before. */
const notify = (props: NotificationProps, type: NotificationTimeoutType = NOTIFICATION_TIMEOUT_TYPE.LONG) =>
    showNotification({ ...props, uid: SALESFORCE_LINK_NOTIFICATION_ID }, type);

/** Offers to link the meeting that was just joined. */
export function showSalesforceNotification(): Thunk {
    return (dispatch, getState) => {
        if (isSalesforceEnabled(getState())) {
            dispatch(
                notify({
                    actions: [
                        {
                            labelKey: 'notify.linkToSalesforceKey',
                            onPress: () => navigate(screen.conference.salesforce)
                        }
                    ],
                    descriptionKey: 'notify.linkToSalesforceDescription',
                    titleKey: 'notify.linkToSalesforce'
                })
            );
        }
    };
}

/** What the user had to do with lately, or what fits the text. */
export function findRecords(text?: string): Thunk<Promise<SalesforceRecord[]>> {
    return async (_, getState) => {
        // An empty text counts as none and gets the recent records.
        const found = await (text
            ? askSalesforce(getState(), '/records', { query: { text } })
            : askSalesforce(getState(), '/records/recents'));

        // An answer that isn't a list, such as null, becomes an empty one, so callers can map over
        // it without a check.
        return Array.isArray(found) ? found : [];
    };
}

export function findOwner({ id, type }: SalesforceRecord): Thunk<Promise<SalesforceRecord>> {
    return async (_, getState) => {
        // An id may hold a slash: 'rec/1' becomes 'rec%2F1' and stays a single part of the path.
        const path = `/records/${encodeURIComponent(id)}`;
        const owned = await askSalesforce(getState(), path, { query: { type } });

        // The owner takes the shape of a record so that the same row can show it. 'OWNER' has a
        // label in RECORD_TYPE but no icon.
        return { id: owned.id, name: owned.ownerName, type: 'OWNER' };
    };
}

export function linkMeeting({ id, type }: SalesforceRecord, notes: string): Thunk<Promise<void>> {
    return inMeeting(async (dispatch, getState) => {
        // Sticky, because the request may run for as long as LINK_TIMEOUT; the notice of the
        // outcome replaces it.
        dispatch(notify({ titleKey: 'notify.linkToSalesforceProgress' }, NOTIFICATION_TIMEOUT_TYPE.STICKY));
        try {
            const meeting = encodeURIComponent(getCurrentConference(getState())?.getMeetingUniqueId() ?? '');

            // The timeout given here wins over the shorter default, since askSalesforce spreads
            // the request last.
            await askSalesforce(getState(), `/sessions/${meeting}/records/${encodeURIComponent(id)}`, {
                body: { id, type, notes },
                method: 'PUT',
                timeout: LINK_TIMEOUT
            });
            // A good status alone doesn't lead here: an answer of 200 that isn't JSON throws above
            // and is told as an error.
            dispatch(notify({ appearance: NOTIFICATION_TYPE.SUCCESS, titleKey: 'notify.linkToSalesforceSuccess' }));
        } catch (error) {
            // A ServiceError may carry a key for the reason. 'record.already.linked' has a
            // translation and becomes the description; for 'unknown', or without a key, the notice
            // has its title alone.
            const reason = error instanceof ServiceError ? error.body?.messageKey : undefined;

            logger.error('Failed to link the meeting', error);
            dispatch(
                notify({
                    appearance: NOTIFICATION_TYPE.ERROR,
                    descriptionKey: i18nInstance.exists(String(reason)) ? reason : undefined,
                    titleKey: 'notify.linkToSalesforceError'
                })
            );
        }
    });
}
