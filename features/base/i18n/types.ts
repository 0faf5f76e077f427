/**
 * Adds the language actions and their payloads to the store's action map.
 */
declare module '../redux/types' {
    interface Actions {
        I18N_INITIALIZED: {};
        LANGUAGE_CHANGED: {};
        CHANGE_LANGUAGE: { language: string };
    }
}

/**
 * Makes this a module, so that the declaration above extends the existing types.
 */
export {};
