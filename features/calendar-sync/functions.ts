import { getFeatureFlag } from '../base/flags/functions';
import type { RootState } from '../base/redux/types';
import { sanitizeUrl } from '../base/util/uri';

export const isCalendarEnabled = (state: RootState): boolean => getFeatureFlag(state, 'calendar.enabled', false);

/** Chinese marks follow a link without a blank, and belong to no address. An apostrophe does, inside a word. */
const LINK = /https?:\/\/(?:[^\s<>"'。，、；：！？（）【】「」《》“”]|'(?=[\w%]))+/gi;

/** The links in a text, without the marks of the sentence around them. */
export const findLinks = (text: string): string[] =>
    (text.match(LINK) ?? []).map(link => link.replace(link.includes('(') ? /[.,;:!?\]]+$/ : /[.,;:!?)\]]+$/, ''));

/** The first link to a meeting among these texts: one to a room on a server that the client knows. */
export const findMeetingLink = (texts: (string | undefined)[], knownDomains: readonly string[]): string | undefined =>
    findLinks(texts.join('\n')).find(link => {
        const url = sanitizeUrl(link);

        return url && url.pathname.length > 1 && knownDomains.includes(url.host);
    });
