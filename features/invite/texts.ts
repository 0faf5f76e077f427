import type { TFunction } from 'i18next';

import { getInviteURL } from '../base/connection/functions';
import { i18nInstance } from '../base/i18n/i18next';
import { VirelRecordingConstants } from '../base/lib-virel-meet';
import { getLocalParticipant } from '../base/participants/functions';
import type { RootState } from '../base/redux/types';
import { escapeHtml } from '../base/util/helpers';
import { parseURIString, safeDecodeURIComponent } from '../base/util/uri';
import { getActiveSession } from '../recording/functions';
import {
    _decodeRoomURI,
    _getDefaultPhoneNumber,
    fetchDialIn,
    getDialInfoPageURL,
    isDialInConfigured,
    shouldDisplayDialIn
} from './dialIn';
import { logger } from './logger';

interface InviteTextOptions {
    state: RootState;
    phoneNumber?: string;
    t: TFunction;
}

/** An invitation in whole sentences, with all ways into the meeting. */
export function getInviteText({ phoneNumber, state, t }: InviteTextOptions): string {
    const url = _decodeRoomURI(getInviteURL(state));
    const name = getLocalParticipant(state)?.name;
    const liveStream = getActiveSession(state, VirelRecordingConstants.mode.STREAM)?.liveStreamViewURL;
    const invite = state['features/invite'];

    return [
        name ? t('info.inviteURLFirstPartPersonal', { name }) : t('info.inviteURLFirstPartGeneral'),
        t('info.inviteURLSecondPart', { url }),
        liveStream && `\n${t('info.inviteLiveStream', { url: liveStream })}`,
        shouldDisplayDialIn(invite) &&
            `\n${t('info.invitePhone', { conferenceID: invite.conferenceID, number: phoneNumber })}\n${t(
                'info.invitePhoneAlternatives',
                { silentUrl: `${url}#config.startSilent=true`, url: getDialInfoPageURL(state) }
            )}`
    ]
        .filter(Boolean)
        .join('');
}

/** What other apps get to share: the link, and how to take part by phone where the deployment offers that. */
export async function getShareInfoText(
    state: RootState,
    inviteURL: string,
    useHtml = false,
    skipDialIn = false
): Promise<string> {
    const { t } = i18nInstance;
    const link = (url: string) => (useHtml ? `<a href="${escapeHtml(url)}">${escapeHtml(url)}</a>` : url);
    const text = t('share.mainText', { roomUrl: link(_decodeRoomURI(inviteURL)) });
    const room = safeDecodeURIComponent(parseURIString(inviteURL)?.room ?? '');

    if (skipDialIn || !isDialInConfigured(state)) {
        return text;
    }
    let defaultDialInNumber = '';

    try {
        const { id, numbers } = await fetchDialIn(state, room);

        defaultDialInNumber = [
            t('info.dialInNumber'),
            _getDefaultPhoneNumber(numbers) ?? '',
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
