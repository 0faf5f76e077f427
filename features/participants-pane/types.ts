declare module '../base/redux/types' {
    interface Actions {
        PARTICIPANTS_PANE_OPEN: {};
    }
}

export {};
