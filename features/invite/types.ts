import type { INVITE_TYPES } from './constants';

/** Somebody who can be invited. What the directory says of people and rooms goes back to the services unchanged. */
export interface InviteResult {
    type: (typeof INVITE_TYPES)[keyof typeof INVITE_TYPES];
    /** People and rooms have one of these, or both. */
    id?: string;
    user_id?: string;
    name?: string;
    avatar?: string;
    status?: string;

    number?: string;
    /** Whether the deployment calls that country. */
    allowed?: boolean;
    country?: string;
    /** The number as it was typed. */
    originalEntry?: string;
    showCountryCodeReminder?: boolean;

    /** Of a SIP endpoint. */
    address?: string;
    [field: string]: unknown;
}

/** A list, or in older deployments lists by country. */
export type DialInNumbers = { default?: boolean; formattedNumber: string }[] | { numbers?: Record<string, string[]> };

/** An invitation that waits for the meeting. Its callback gets those who could not be invited. */
export interface PendingInviteRequest {
    invitees: InviteResult[];
    callback: (left: InviteResult[]) => void;
}

export interface InviteState {
    /** The callee's picture fills the screen until they answer. */
    calleeInfoVisible: boolean;
    initialCalleeInfo?: InviteResult;
    pendingInviteRequests: PendingInviteRequest[];
}

declare module '../base/redux/types' {
    interface RootState {
        'features/invite': InviteState;
    }
    interface Actions {
        ADD_PENDING_INVITE_REQUEST: { request: PendingInviteRequest };
        REMOVE_PENDING_INVITE_REQUESTS: {};
        SET_CALLEE_INFO_VISIBLE: { calleeInfoVisible: boolean; initialCalleeInfo?: InviteResult };
    }
}
