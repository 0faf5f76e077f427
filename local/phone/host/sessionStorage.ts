/** On a phone each web view has a session storage of its own; in a browser all frames share one, so keys get a prefix. */
export function ownSessionStorage(prefix: string) {
    const shared = window.sessionStorage;
    const keys = () =>
        Object.keys(shared)
            .filter(key => key.startsWith(prefix))
            .map(key => key.slice(prefix.length));

    const own: Storage = {
        getItem: key => shared.getItem(prefix + key),
        setItem: (key, value) => shared.setItem(prefix + key, value),
        removeItem: key => shared.removeItem(prefix + key),
        clear: () => keys().forEach(key => void shared.removeItem(prefix + key)),
        key: index => keys()[index] ?? null,
        get length() {
            return keys().length;
        }
    };

    const storage = new Proxy(own, {
        get: (_, name) =>
            name in own || typeof name === 'symbol' ? Reflect.get(own, name) : (own.getItem(name) ?? undefined),
        set(_, name, value) {
            own.setItem(String(name), String(value));

            return true;
        },
        has: (_, name) => name in own || keys().includes(String(name)),
        deleteProperty(_, name) {
            own.removeItem(String(name));

            return true;
        }
    });

    Object.defineProperty(window, 'sessionStorage', { value: storage, configurable: true });
}
