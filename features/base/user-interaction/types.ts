/**
 * Whether the user has interacted; the declarations below merge this state and its action into the
 * store's types.
 */
export interface UserInteractionState {
    interacted: boolean;
}

declare module '../redux/types' {
    interface RootState {
        'features/base/user-interaction': UserInteractionState;
    }
    interface Actions {
        USER_INTERACTION_RECEIVED: {};
    }
}
