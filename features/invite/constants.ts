/** The kinds of whom can be invited, as services name them. */
export const INVITE_TYPES = {
    PHONE: 'phone',
    ROOM: 'room',
    SIP: 'sip',
    USER: 'user',
    /** A room system that is called through the video gateway. */
    VIDEO_ROOM: 'videosipgw'
} as const;

/** How the uids of all notices begin that tell what became of an invitation. */
export const INVITE_NOTIFICATION_ID = 'INVITE_NOTIFICATION';

/** Nearly any text is an address that a SIP service may know. */
export const SIP_ADDRESS_REGEX =
    /^[+a-zA-Z0-9]+(?:([^\s>:@]+)(?::([^\s@>]+))?@)?([\w\-.]+)(?::(\d+))?((?:;[^\s=?>;]+(?:=[^\s?;]+)?)*)(?:\?(([^\s&=>]+=[^\s&=>]+)(&[^\s&=>]+=[^\s&=>]+)*))?$/;

export const DIAL_IN_INFO_PAGE_PATH_NAME = 'static/dialInInfo.html';
