/**
 * Event type and connection states that RtcstatsReporter compares incoming events with.
 */
export const PC_CON_STATE_CHANGE = 'connectionstatechange';
export const PC_STATE_CONNECTED = 'connected';
export const PC_STATE_FAILED = 'failed';
