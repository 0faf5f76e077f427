globalThis.global = globalThis;
// jsdom lays nothing out, so there is nothing to observe.
globalThis.ResizeObserver ??= class {
    observe() {}
    unobserve() {}
    disconnect() {}
};
