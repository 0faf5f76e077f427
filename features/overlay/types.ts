declare module '../base/dialog/types' {
    interface Dialogs {
        /** `reloadAt` is in milliseconds since the epoch. */
        PageReloadDialog: { reloadAt: number };
    }
}

export {};
