/*
 * Hands collected log lines to RtcstatsReporter if the configuration allows it, and tells whether
 * a conference exists yet.
 */
import { getConferenceState } from '../base/conference/functions';
import type { GetState } from '../base/redux/types';
import { canStoreLogsRtcstats } from './functions';
import { RtcstatsReporter } from './RtcstatsReporter';

/** Where a log collector leaves its lines. */
export class StatsLogStorage {
    /**
     * Takes the getter, not a state, so each answer reflects the configuration and conference of
     * that moment.
     */
    constructor(private getState: GetState) {}

    isReady = (): boolean => Boolean(getConferenceState(this.getState()).conference);

    canStoreLogsRtcstats = (): boolean => canStoreLogsRtcstats(this.getState());

    /**
     * Lines that may not be stored are dropped, not kept for later.
     */
    storeLogs(logs: string[]) {
        if (this.canStoreLogsRtcstats()) {
            RtcstatsReporter.sendLogs(logs);
        }
    }
}
