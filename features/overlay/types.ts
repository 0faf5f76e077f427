declare module '../base/dialog/types' {
    interface Dialogs {
        PageReloadDialog: {};
    }
}

export {};
