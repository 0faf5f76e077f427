declare module '../../base/redux/types' {
    interface RootState {
        'features/mobile/picture-in-picture': {
            /** No other screen lies over the meeting's own. */
            isMeetingInFront: boolean;
        };
    }
    interface Actions {
        /** The host hears of it under this name. */
        ENTER_PICTURE_IN_PICTURE: {};
    }
}

export {};
