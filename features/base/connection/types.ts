import type { ConnectionDetails, Credentials, VirelConnection } from 'lib-virel-meet';

import type { Outcome } from '../conference/outcome';

export interface ConnectionFailure {
    /** One of `VirelConnectionErrors`. */
    name?: string;
    message?: string;
    /** What was refused. Never log or send this record whole. */
    credentials?: Credentials;
    details?: ConnectionDetails;
}

export interface ConnectionState {
    connecting?: VirelConnection;
    connection?: VirelConnection;
    error?: ConnectionFailure;
    /** The very object made by the newest navigation: its identity tells a current load from a superseded one. */
    locationURL?: URL;
    /** What the meeting's link wants otherwise than the deployment, such as "config.startSilent". */
    overrides?: Record<string, unknown>;
    passwordRequired?: VirelConnection;
    preferVisitor?: boolean;
    /** Milliseconds since the epoch. */
    timeEstablished?: number;
    /** The phone has had no network since the line last worked. */
    wasOffline?: boolean;
}

declare module '../redux/types' {
    interface RootState {
        'features/base/connection': ConnectionState;
    }
    interface Actions {
        CONNECTION_DISCONNECTED: { connection?: VirelConnection };
        CONNECTION_ESTABLISHED: { connection: VirelConnection; timeEstablished: number };
        CONNECTION_FAILED: { connection: VirelConnection; error: ConnectionFailure; outcome: Outcome };
        CONNECTION_WILL_CONNECT: { connection: VirelConnection };
        SET_LOCATION_URL: { locationURL: URL; overrides: Record<string, unknown> };
    }
}
