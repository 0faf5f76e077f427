/*
 * Gathers log lines in memory and hands them to the stats storage every 30 seconds while an app is
 * there and the state allows storing logs. When that condition changes, the collector held in the
 * state is stopped and a new one, or none, takes its place.
 */
import { addLogSink } from '../base/logging/functions';
import type { LogCollector } from '../base/logging/types';
import { observe } from '../base/redux/functions';
import { canStoreLogsRtcstats } from './functions';
import { StatsLogStorage } from './StatsLogStorage';

const STORE_INTERVAL = 30000;
const MAX_LINES = 1000;

/** Records may hold what is nobody's business, so only their kind is told. */
function toText(value: unknown): string {
    if (value instanceof Error) {
        return `${value.name}: ${value.message}`;
    }

    return typeof value === 'object' && value ? Object.prototype.toString.call(value) : String(value);
}

function collectLogs(storage: StatsLogStorage): LogCollector {
    let lines: string[] = [];
    const flush = () => {
        // Until the storage is ready the lines stay here and wait for a later flush.
        if (lines.length > 0 && storage.isReady()) {
            storage.storeLogs(lines);
            lines = [];
        }
    };
    const removeSink = addLogSink((level, name, args) => {
        lines.push([new Date().toISOString(), level, name, ...args.map(toText)].join(' '));
        // The line after the 1000th pushes out the oldest, so a storage that isn't ready can't
        // make the buffer grow without end.
        lines = lines.slice(-MAX_LINES);
    });
    const timer = setInterval(flush, STORE_INTERVAL);

    return {
        flush,
        stop() {
            clearInterval(timer);
            removeSink();
        }
    };
}

/** Gathers log lines for as long as the deployment wants them. */
export const logCollectorObserver = observe(
    state => Boolean(state['features/base/app'].app) && canStoreLogsRtcstats(state),
    (wanted, { dispatch, getState }) => {
        // Stops the old timer and sink while the state still holds them; after the dispatch
        // nothing could reach them.
        getState()['features/base/logging'].logCollector?.stop();
        dispatch({
            type: 'SET_LOG_COLLECTOR',
            logCollector: wanted ? collectLogs(new StatsLogStorage(getState)) : undefined
        });
    }
);
