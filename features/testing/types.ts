export interface TestingState {
    /** The last event of the conference's line. */
    connectionState: string;
}

declare module '../base/redux/types' {
    interface RootState {
        'features/testing': TestingState;
    }
    interface Actions {
        SET_CONNECTION_STATE: TestingState;
    }
}
