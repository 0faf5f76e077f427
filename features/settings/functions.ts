import { getConferenceState } from '../base/conference/functions';
import { getFeatureFlag } from '../base/flags/functions';
import { isLocalParticipantModerator } from '../base/participants/functions';
import type { RootState } from '../base/redux/types';
import { parseURIString } from '../base/util/uri';

export const isServerURLChangeEnabled = (state: RootState): boolean =>
    getFeatureFlag(state, 'server-url-change.enabled', true);

/** What a moderator decides for everybody can only be set in a meeting. */
export const shouldShowModeratorSettings = (state: RootState): boolean =>
    Boolean(getConferenceState(state).conference) &&
    isLocalParticipantModerator(state) &&
    !state['features/base/config'].participantsPane?.hideModeratorSettingsTab;

/** The notices that the user can switch, by their catalogue keys: those that the deployment has. */
export function getNotificationsMap(state: RootState): Record<string, boolean> {
    const { notifications } = state['features/base/config'];
    const chosen = Object.entries(state['features/base/settings'].userSelectedNotifications ?? {});

    return Object.fromEntries(chosen.filter(([key]) => !notifications || notifications.includes(key)));
}

/** A server's address as somebody typed it, made whole; nothing when it is none. */
export function normalizeUserInputURL(text?: string): string | undefined {
    if (!text) {
        return text;
    }
    const [, scheme, rest] = /^(\w+:\/\/)?(.*)$/.exec(text.replace(/\s/g, '').toLowerCase()) ?? [];
    const uri = parseURIString(`${scheme?.startsWith('http') ? scheme : 'https://'}${rest ?? ''}`);

    return uri?.host ? uri.toString() : undefined;
}
