import { setIceServers } from './client/backends';
import { createLocalTracks } from './client/capture';
import { networkChanged, VirelConnection } from './client/connection';
import { setLogLevel, setLogLevelById } from './client/logger';
import { analytics, rtcstats } from './client/reporting';
import { constants } from './constants';
import { errors } from './errors';
import { events } from './events';
import type { VirelMeetLibrary } from './library';

export const VirelMeetJS: VirelMeetLibrary = {
    init: (options = {}) => setIceServers(options.p2p?.stunServers ?? []),
    dispose: () => setIceServers([]),
    setNetworkInfo: ({ isOnline }) => networkChanged(isOnline),
    createLocalTracks,
    VirelConnection,
    events,
    errors,
    constants,
    analytics,
    rtcstats,
    setLogLevel,
    setLogLevelById
};

export default VirelMeetJS;

export { type Backends, setBackends, type Transport } from './client/backends';
export { constants, destroyReasons, NO_DATA_CHANNELS } from './constants';
export { errors, VirelError } from './errors';
export type * from './events';
export { events } from './events';
export type * from './library';
export { parseSourceName } from './sources';
export type * from './types';
