export interface InviteState {
    /** The callee's picture fills the screen until they answer. */
    calleeInfoVisible: boolean;
    initialCalleeInfo?: object;
}

declare module '../base/redux/types' {
    interface RootState {
        'features/invite': InviteState;
    }
    interface Actions {
        SET_CALLEE_INFO_VISIBLE: { calleeInfoVisible: boolean; initialCalleeInfo?: object };
    }
}
