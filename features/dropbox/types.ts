/**
 * Teaches the store's types about the Dropbox tokens: the state slice and the update action share
 * one shape, with every field optional.
 */
export interface DropboxTokens {
    token?: string;
    rToken?: string;
    /** Milliseconds since the epoch. */
    expireDate?: number;
}

export interface DropboxAccountData {
    userName: string;
    /** In megabytes. */
    spaceLeft: number;
}

declare module '../base/redux/types' {
    interface RootState {
        'features/dropbox': DropboxTokens;
    }
    interface Actions {
        UPDATE_DROPBOX_TOKEN: DropboxTokens;
    }
}
