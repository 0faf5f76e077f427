globalThis.global = globalThis;
// jsdom lays nothing out, so there is nothing to observe.
globalThis.ResizeObserver ??= class {
    observe() {}
    unobserve() {}
    disconnect() {}
};
// Nor has it a size, without which a screen never finishes closing.
Object.defineProperties(document.documentElement, { clientWidth: { value: 390 }, clientHeight: { value: 844 } });
// Nor does it play anything.
Object.assign(globalThis.HTMLMediaElement.prototype, { load() {}, pause() {}, play: async () => {} });
