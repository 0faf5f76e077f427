/** Where a recording goes. */
export const RECORDING_TYPES = { VIREL_REC_SERVICE: 'recording-service', DROPBOX: 'dropbox' } as const;

export const START_RECORDING_NOTIFICATION_ID = 'START_RECORDING_NOTIFICATION_ID';

/** A second try takes the place of a failed one. */
export const HIGHLIGHT_NOTIFICATION_ID = 'HIGHLIGHT_NOTIFICATION';

/** A recording takes about so many megabytes a minute. */
export const MEGABYTES_PER_MINUTE = 10;
