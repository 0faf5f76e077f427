import { browser } from './client/browser';
import { VirelConnection } from './client/connection';
import { logLevels, setLogLevel, setLogLevelById } from './client/logger';
import { analytics, rtcstats } from './client/reporting';
import { createLocalTracks } from './client/tracks';
import { constants } from './constants';
import { errors } from './errors';
import { events } from './events';
import type { VirelMeetLibrary } from './library';

export const VirelMeetJS: VirelMeetLibrary = {
    init() {},
    dispose() {},
    setNetworkInfo() {},
    createLocalTracks,
    VirelConnection,
    events,
    errors,
    constants,
    analytics,
    rtcstats,
    util: { browser },
    logLevels,
    setLogLevel,
    setLogLevelById
};

export default VirelMeetJS;

export { constants, destroyReasons, NO_DATA_CHANNELS } from './constants';
export { errors, VirelError } from './errors';
export type * from './events';
export { events } from './events';
export type * from './library';
export { parseSourceName } from './sources';
export type * from './types';
