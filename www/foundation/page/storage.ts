function attempt<T>(run: () => T, otherwise: T) {
    try {
        return run();
    } catch {
        return otherwise;
    }
}

/**
 * JSON in the page's storage. An absent or unreadable value gives the fallback. Where the storage is full or kept from
 * the page, it works on without its memory.
 */
const store = (area: () => Storage) => ({
    get: <T>(key: string, fallback: T): T =>
        attempt(() => {
            const text = area().getItem(key);

            return text === null ? fallback : JSON.parse(text);
        }, fallback),
    set: (key: string, value: unknown) => attempt(() => area().setItem(key, JSON.stringify(value ?? null)), undefined),
    remove: (key: string) => attempt(() => area().removeItem(key), undefined)
});

/** Lives as long as the web view. */
export const session = store(() => sessionStorage);
/** Outlives it. All light apps may share it, so begin new keys with the app's name. */
export const local = store(() => localStorage);
