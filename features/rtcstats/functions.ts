import type { RootState } from '../base/redux/types';

/** The deployment collects statistics of its calls. */
export const isRTCStatsEnabled = (state: RootState): boolean =>
    Boolean(state['features/base/config'].analytics?.rtcstatsEnabled);

/** It also collects what the client logs. */
export const canStoreLogsRtcstats = (state: RootState): boolean =>
    isRTCStatsEnabled(state) && Boolean(state['features/base/config'].analytics?.rtcstatsStoreLogs);
