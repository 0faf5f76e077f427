import { getFeatureFlag } from '../base/flags/functions';
import type { RootState } from '../base/redux/types';
import { sanitizeUrl } from '../base/util/uri';

export const isCalendarEnabled = (state: RootState): boolean => getFeatureFlag(state, 'calendar.enabled', false);

/** Chinese marks follow a link without a blank, and belong to no address. */
const LINK = /https?:\/\/[^\s<>"'。，、；：！？（）【】「」《》“”]+/gi;

/** The first link to a meeting among these texts: one to a room on a server that the client knows. */
export function findMeetingLink(texts: (string | undefined)[], knownDomains: readonly string[]): string | undefined {
    const links = texts.join('\n').match(LINK) ?? [];

    return links
        .map(link => link.replace(/[.,;:!?)\]]+$/, ''))
        .find(link => {
            const url = sanitizeUrl(link);

            return url && url.pathname.length > 1 && knownDomains.includes(url.host);
        });
}
