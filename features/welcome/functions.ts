import { getFeatureFlag } from '../base/flags/functions';
import type { RootState } from '../base/redux/types';
import { findLinks } from '../calendar-sync/functions';

export const isWelcomePageEnabled = (state: RootState): boolean =>
    Boolean(getFeatureFlag(state, 'welcomepage.enabled'));

/**
 * The meeting that somebody typed or pasted: a room's name as it stands, the link out of an invitation, or an address as
 * browsers show it, without "https://".
 */
export function readTypedMeeting(text: string, knownDomains: readonly string[]): string {
    const typed = text.trim();
    const [host, ...path] = typed.split('/');
    const isAddress = path.length > 0 && knownDomains.includes(host.toLowerCase());
    const link = /^\w+:\/\//.test(typed) ? typed : isAddress ? `https://${typed}` : findLinks(typed)[0];

    return link
        ? // A slash at its end would make it a server's address.
          link.replace(/(?<![:/])\/+(?=$|[?#])/, '')
        : // "Team #1" and "Team #2" are two rooms, while "Team#config.startSilent=true" has a parameter. And the link to
          // "100% sure" must lead others to the same room.
          text.replace(/%(?![\da-f]{2})|\\|[?#](?![\w.]+=)/gi, encodeURIComponent);
}
