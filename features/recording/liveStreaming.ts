import { LIVE_STREAMING_HELP_URL } from '../base/config/build';
import type { RootState } from '../base/redux/types';
import { sanitizeUrl } from '../base/util/uri';
import { logger } from './logger';

export const YOUTUBE_LIVE_DASHBOARD_URL = 'https://www.youtube.com/live_dashboard';
const YOUTUBE_TERMS_URL = 'https://www.youtube.com/t/terms';
const GOOGLE_PRIVACY_POLICY = 'https://policies.google.com/privacy';

/** Four groups of four letters or digits, such as "abcd-1234-efgh-5678". */
const FOUR_GROUPS_DASH_SEPARATED = /^(?:[a-zA-Z0-9]{4}(?:-(?!$)|$)){4}/;

/** No more of a text is tested: a deployment's pattern may take forever on a long one. */
const MAX_TESTED_LENGTH = 200;

export interface LiveStreamingSettings {
    enabled: boolean;
    helpURL?: string;
    termsURL?: string;
    dataPrivacyURL?: string;
    streamLinkRegexp: RegExp;
}

export function getLiveStreaming(state: RootState): LiveStreamingSettings {
    const { dataPrivacyLink, enabled, helpLink, termsLink, validatorRegExpString } =
        state['features/base/config'].liveStreaming ?? {};
    const toAddress = (link: string) => sanitizeUrl(link)?.toString();

    return {
        enabled: Boolean(enabled),
        helpURL: toAddress(helpLink || LIVE_STREAMING_HELP_URL),
        termsURL: toAddress(termsLink || YOUTUBE_TERMS_URL),
        dataPrivacyURL: toAddress(dataPrivacyLink || GOOGLE_PRIVACY_POLICY),
        streamLinkRegexp: readPattern(validatorRegExpString)
    };
}

function readPattern(text?: string): RegExp {
    try {
        return text ? new RegExp(text) : FOUR_GROUPS_DASH_SEPARATED;
    } catch {
        logger.warn("The deployment's pattern for stream keys is not a valid one");

        return FOUR_GROUPS_DASH_SEPARATED;
    }
}

/** Whether it may be a stream key; nothing yet typed is no mistake. */
export function looksLikeStreamKey(text: string, pattern: RegExp): boolean {
    return text === '' || pattern.test(text.trim().slice(0, MAX_TESTED_LENGTH));
}
