import { getConferenceState } from '../base/conference/functions';
import { getFeatureFlag } from '../base/flags/functions';
import { isJwtFeatureEnabled } from '../base/jwt/functions';
import { isKvormMeeting } from '../base/lib-virel-meet/functions';
import { isLocalParticipantModerator } from '../base/participants/functions';
import type { RootState } from '../base/redux/types';
import { INVITE_TYPES } from './constants';
import type { InviteResult } from './types';

/** People and rooms can be searched for. */
export const isAddPeopleEnabled = (state: RootState): boolean =>
    Boolean(state['features/base/jwt'].jwt && state['features/base/config'].peopleSearchUrl) && !isKvormMeeting(state);

/** Phones can be called into the meeting. */
export const isDialOutEnabled = (state: RootState): boolean =>
    isLocalParticipantModerator(state) && Boolean(getConferenceState(state).conference?.isSIPCallingSupported());

export const isSipInviteEnabled = (state: RootState): boolean =>
    isLocalParticipantModerator(state) &&
    isJwtFeatureEnabled(state, 'sip-outbound-call') &&
    Boolean(state['features/base/config'].sipInviteUrl);

/** There is a screen on which people are chosen one by one. Otherwise the meeting's link is shared. */
export const addPeopleFeatureControl = (state: RootState): boolean =>
    getFeatureFlag(state, 'add-people.enabled', true) && (isAddPeopleEnabled(state) || isDialOutEnabled(state));

const { PHONE, SIP } = INVITE_TYPES;

/** What tells one from another, in lists and for the selection. */
export const getInviteeKey = ({ address, id, number, type, user_id }: InviteResult): string =>
    `${type} ${type === PHONE ? number : type === SIP ? address : (id ?? user_id)}`;

export const getInviteeName = ({ address, name, number, type }: InviteResult): string =>
    (type === PHONE ? number : type === SIP ? address : name) ?? '';

export function getInviteTypeCounts(invitees: InviteResult[] = []): Record<string, number> {
    const counts: Record<string, number> = {};

    for (const { type } of invitees) {
        counts[type] = (counts[type] ?? 0) + 1;
    }

    return counts;
}
