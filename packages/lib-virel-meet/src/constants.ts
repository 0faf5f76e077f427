export const constants = {
    /** What `getStatus` says of somebody who is being called. */
    presence: { CALLING: 'Calling', CONNECTED: 'Connected', INVITED: 'Invited', REJECTED: 'Rejected' },
    recording: {
        error: {
            BUSY: 'busy',
            ERROR: 'error',
            RESOURCE_CONSTRAINT: 'resource-constraint',
            SERVICE_UNAVAILABLE: 'service-unavailable',
            UNEXPECTED_REQUEST: 'unexpected-request'
        },
        mode: { FILE: 'file', STREAM: 'stream' },
        status: { OFF: 'off', ON: 'on', PENDING: 'pending' }
    },
    sipVideoGW: {
        ERROR_NO_CONNECTION: 'error-no-connection',
        ERROR_SESSION_EXISTS: 'error-session-exists',
        STATE_FAILED: 'failed',
        STATE_OFF: 'off',
        STATE_ON: 'on',
        STATE_PENDING: 'pending',
        STATE_RETRYING: 'retrying',
        STATUS_AVAILABLE: 'available',
        STATUS_BUSY: 'busy',
        STATUS_UNDEFINED: 'undefined'
    },
    trackStreamingStatus: { ACTIVE: 'active', INACTIVE: 'inactive', INTERRUPTED: 'interrupted' }
} as const;

/** Reason texts of CONFERENCE_DESTROYED that clients know. */
export const destroyReasons = {
    ENDED: 'The meeting has been terminated',
    LOBBY_CLOSED: 'Lobby room closed.'
} as const;

/** What the constraint calls throw where no channel to a media server exists. */
export const NO_DATA_CHANNELS = 'Data channels support is disabled!';
