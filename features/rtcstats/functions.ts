import { toState } from '../base/redux/functions';
import type { Stateful } from '../base/redux/types';

/** The deployment collects statistics of its calls. */
export const isRTCStatsEnabled = (stateful: Stateful): boolean =>
    Boolean(toState(stateful)['features/base/config'].analytics?.rtcstatsEnabled);

/** It also collects what the client logs. */
export const canStoreLogsRtcstats = (stateful: Stateful): boolean =>
    isRTCStatsEnabled(stateful) && Boolean(toState(stateful)['features/base/config'].analytics?.rtcstatsStoreLogs);
