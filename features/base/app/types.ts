import type { FlagsState } from '../flags/types';

/** A meeting as the host may describe it instead of giving its address. */
interface MeetingRecord {
    serverURL?: string;
    room?: string;
    jwt?: string;
    /** Overrides of the deployment's configuration for this meeting. */
    config?: Record<string, unknown>;
    [key: string]: unknown;
}

/** What the host gives when it starts the client. */
export interface AppProps {
    url?: string | MeetingRecord;
    flags?: FlagsState;
    userInfo?: Record<string, unknown>;
    /** A new value opens the same `url` again. */
    timestamp?: unknown;
    rnSdkHandlers?: Record<string, ((...args: any[]) => void) | undefined>;
}

/** The mounted root component, as features see it. */
export interface RootComponent {
    readonly props: AppProps;
}

declare module '../redux/types' {
    interface RootState {
        'features/base/app': { app?: RootComponent };
    }
    interface Actions {
        APP_WILL_MOUNT: { app: RootComponent };
        APP_WILL_UNMOUNT: { app: RootComponent };
        /** A room was set, or left, and the app shows the way there. */
        APP_WILL_NAVIGATE: { app?: RootComponent };
    }
}
