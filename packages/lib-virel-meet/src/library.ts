import type { constants } from './constants';
import type { errors } from './errors';
import type { events, RTCStatsEventMap } from './events';
import type { ConnectionOptions, CreateTracksOptions, VirelConnection, VirelTrack } from './types';

export type LogLevel = 'trace' | 'debug' | 'info' | 'log' | 'warn' | 'error';

export interface AnalyticsHandler {
    sendEvent(event: Record<string, unknown>): void;
    setUserProperties?(properties: Record<string, unknown>): void;
}

/** The library as a whole: the default export. */
export interface VirelMeetLibrary {
    /** Takes the deployment's configuration. */
    init(options?: Record<string, any>): void;
    /** Lets go of what `init` set up. A leave that is running still ends. */
    dispose(): void;
    setNetworkInfo(info: { isOnline: boolean }): void;
    createLocalTracks(options?: CreateTracksOptions): Promise<VirelTrack[]>;
    VirelConnection: new (options: ConnectionOptions) => VirelConnection;

    events: typeof events;
    errors: typeof errors;
    constants: typeof constants;

    analytics: {
        addPermanentProperties(properties: Record<string, unknown>): void;
        setAnalyticsHandlers(handlers: AnalyticsHandler[]): void;
        sendEvent(event: Record<string, unknown>): void;
        reset(): void;
    };
    rtcstats: {
        on<Name extends keyof RTCStatsEventMap>(event: Name, handler: (...args: RTCStatsEventMap[Name]) => void): void;
        off<Name extends keyof RTCStatsEventMap>(event: Name, handler: (...args: RTCStatsEventMap[Name]) => void): void;
        sendStatsEntry(type: string, data?: unknown): void;
        sendIdentityEntry(identity: Record<string, unknown>): void;
        /** The latest entries, oldest first. */
        getEntries(): { type: string; data: unknown; time: number }[];
    };

    setLogLevel(level: LogLevel): void;
    /** Levels of the library's own loggers: "connection", "conference", "peers". */
    setLogLevelById(level: LogLevel, id: string): void;
}
