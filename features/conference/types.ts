/**
 * Adds the dismissal, which carries no payload, to the Redux actions.
 */
declare module '../base/redux/types' {
    interface Actions {
        DISMISS_CALENDAR_NOTIFICATION: {};
    }
}

/**
 * Makes this a module, which the relative declaration above needs to extend existing types.
 */
export {};
