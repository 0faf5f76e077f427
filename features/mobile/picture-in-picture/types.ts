declare module '../../base/redux/types' {
    interface Actions {
        /** The host hears of it under this name. */
        ENTER_PICTURE_IN_PICTURE: {};
    }
}

export {};
