/*
 * Composes the text of an invitation, plain or as HTML, in the current language. The link comes
 * first; where dial-in is configured and wanted, the default number, the PIN and a link to the
 * page with all numbers follow.
 */
import escapeHtml from 'lodash-es/escape';

import { i18nInstance } from '../base/i18n/i18next';
import type { RootState } from '../base/redux/types';
import { parseURIString, safeDecodeURIComponent } from '../base/util/uri';
import { decodeRoomURI, fetchDialIn, getDefaultPhoneNumber, getDialInfoPageURL, isDialInConfigured } from './dialIn';
import { logger } from './logger';

/** What other apps get to share: the link, and how to take part by phone where the deployment offers that. */
export async function getShareInfoText(
    state: RootState,
    inviteURL: string,
    useHtml = false,
    skipDialIn = false
): Promise<string> {
    const { t } = i18nInstance;
    // The address is escaped twice, as attribute and as text, since a room's name can contain
    // quotes and angle brackets.
    const link = (url: string) => (useHtml ? `<a href="${escapeHtml(url)}">${escapeHtml(url)}</a>` : url);
    const text = t('share.mainText', { roomUrl: link(decodeRoomURI(inviteURL)) });
    const room = safeDecodeURIComponent(parseURIString(inviteURL)?.room ?? '');

    if (skipDialIn || !isDialInConfigured(state)) {
        return text;
    }
    // Stays empty if the request fails. The error is only logged, and the invitation still gets
    // the link to the page.
    let defaultDialInNumber = '';

    try {
        const { id, numbers } = await fetchDialIn(state, room);

        defaultDialInNumber = [
            t('info.dialInNumber'),
            getDefaultPhoneNumber(numbers) ?? '',
            t('info.dialInConferenceID'),
            `${id}#\n\n`
        ].join(' ');
    } catch (error) {
        logger.error('Error fetching numbers or conferenceID', error);
    }

    return (
        text + t('share.dialInfoText', { defaultDialInNumber, dialInfoPageUrl: link(getDialInfoPageURL(state, room)) })
    );
}
