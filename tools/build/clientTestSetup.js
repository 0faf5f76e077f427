globalThis.global = globalThis;
// jsdom lays nothing out, so there is nothing to observe.
globalThis.ResizeObserver ??= class {
    observe() {}
    unobserve() {}
    disconnect() {}
};
// Nor does it play anything.
Object.assign(globalThis.HTMLMediaElement.prototype, { load() {}, pause() {}, play: async () => {} });
