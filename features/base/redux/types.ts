/**
 * The state of the client: one slice for each feature, under the feature's key. Every feature adds its own:
 *
 *     declare module '../base/redux/types' {
 *         interface RootState { 'features/chat': ChatState }
 *     }
 */
export interface RootState {}

/**
 * The fields of every action, under its type. Every feature adds its own, so that a `switch` over `action.type`
 * knows them:
 *
 *     declare module '../base/redux/types' {
 *         interface Actions { SET_CHAT_NAME: { name: string } }
 *     }
 */
export interface Actions {}

export type Action = { [T in keyof Actions]: { type: T } & Actions[T] }[keyof Actions];

export type ActionOf<T extends keyof Actions> = { type: T } & Actions[T];

export type GetState = () => RootState;

/** A deferred action: runs with the store at hand, and its result is what `dispatch` returns. */
export type Thunk<R = void> = (dispatch: Dispatch, getState: GetState) => R;

export interface Dispatch {
    <R>(thunk: Thunk<R>): R;
    <A extends Action>(action: A): A;
}

export interface Store {
    dispatch: Dispatch;
    getState: GetState;
}

export type Reducer<S> = (state: S | undefined, action: Action) => S;

/** Deferred actions pass through too (they have no `type`): hand on whatever is not yours. */
export type Middleware = (store: Store) => (next: (action: Action) => any) => (action: Action) => any;

export interface Observer<S = any> {
    selector: (state: RootState, previous: S | undefined) => S;
    listener: (selection: S, store: Store, previous: S | undefined) => void;
    /** Compare selections by value instead of by identity. */
    deepEquals?: boolean;
}
