import type { SET_LOG_COLLECTOR, SET_LOGGING_CONFIG } from './actionTypes';

export interface LoggingConfig {
    defaultLogLevel: string;
    /** Levels of the conference library's own loggers. */
    loggers: Record<string, string>;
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
        [SET_LOGGING_CONFIG]: { config?: Partial<LoggingConfig> };
        [SET_LOG_COLLECTOR]: { logCollector?: LogCollector };
    }
}
