export interface LastNState {
    /** How many remote videos to receive; -1 for all. */
    lastN?: number;
}

declare module '../redux/types' {
    interface RootState {
        'features/base/lastn': LastNState;
    }
    interface Actions {
        SET_LAST_N: { lastN: number };
    }
}
