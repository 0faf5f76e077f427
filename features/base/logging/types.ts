/*
 * Types for the logging state and its actions. The log levels are taken from the parameter of the
 * library's `setLogLevel`, so the two cannot drift apart.
 */
import type VirelMeetJS from 'lib-virel-meet';

type LogLevel = Parameters<typeof VirelMeetJS.setLogLevel>[0];

export interface LoggingConfig {
    defaultLogLevel: LogLevel;
    /** Levels of the conference library's own loggers. */
    loggers: Record<string, LogLevel>;
    [key: string]: unknown;
}

export interface LogCollector {
    stop(): void;
    flush(): void;
}

declare module '../redux/types' {
    interface RootState {
        'features/base/logging': { config: LoggingConfig; logCollector?: LogCollector };
    }
    interface Actions {
        /**
         * `Partial` lets a config leave out whole entries; the reducer fills them from the
         * defaults.
         */
        SET_LOGGING_CONFIG: { config?: Partial<LoggingConfig> };
        SET_LOG_COLLECTOR: { logCollector?: LogCollector };
    }
}
