import type { CancellablePromise, VirelConference } from 'lib-virel-meet';

type Timer = ReturnType<typeof setTimeout>;

export interface LoginFailure {
    name?: string;
    message?: string;
    credentials?: { jid?: string; password?: string };
}

export interface AuthenticationState {
    error?: LoginFailure;
    /** 1 means done. */
    progress?: number;
    /** The running login; results of any other one are ignored. */
    thenableWithCancel?: CancellablePromise<unknown>;
    /** A meeting was joined with a token while redirection to the token service is automatic. */
    tokenAuthUrlSuccessful?: boolean;
    waitForOwnerTimeoutID?: Timer;
}

declare module '../base/redux/types' {
    interface RootState {
        'features/authentication': AuthenticationState;
    }
    interface Actions {
        CANCEL_LOGIN: {};
        SET_TOKEN_AUTH_URL_SUCCESS: { value: boolean };
        STOP_WAIT_FOR_OWNER: {};
        UPGRADE_ROLE_FINISHED: {
            thenableWithCancel: CancellablePromise<unknown>;
            error?: LoginFailure;
            progress?: number;
        };
        UPGRADE_ROLE_STARTED: { thenableWithCancel: CancellablePromise<unknown> };
        WAIT_FOR_OWNER: { waitForOwnerTimeoutID: Timer };
    }
}

declare module '../base/dialog/types' {
    interface Dialogs {
        LoginDialog: {};
        LogoutDialog: { conference?: VirelConference };
        WaitForOwnerDialog: {};
    }
}
