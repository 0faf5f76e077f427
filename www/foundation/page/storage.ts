/** JSON in the page's storage. An absent or unreadable value gives the fallback, a full storage loses the value. */
function store(area: () => Storage) {
    return {
        get<T>(key: string, fallback: T): T {
            try {
                const text = area().getItem(key);

                return text === null ? fallback : (JSON.parse(text) as T);
            } catch {
                return fallback;
            }
        },
        set(key: string, value: unknown) {
            try {
                area().setItem(key, JSON.stringify(value ?? null));
            } catch {
                // Private mode and a full storage: the page works on without its memory.
            }
        },
        remove(key: string) {
            area().removeItem(key);
        }
    };
}

/** Lives as long as the web view. */
export const session = store(() => sessionStorage);
/** Outlives it. All light apps may share it, so begin new keys with the app's name. */
export const local = store(() => localStorage);
