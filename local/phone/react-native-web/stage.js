/**
 * What surrounds the client in a browser or a test: the host's modules and the system's own dialogs. It hangs on the
 * global object because the client and its bundled libraries each load their own copy of this file.
 */
const KEY = '__quorvaneStage';

function createStage() {
    const backListeners = [];

    return {
        /** The host's modules by name; whoever plays the host fills them before the client loads. */
        modules: {},
        backListeners,
        /** The back key: the newest listener first, and the system's own action when none takes it. */
        pressBack() {
            for (const listener of [...backListeners].reverse()) {
                if (listener()) {
                    return true;
                }
            }
            this.exitApp();

            return false;
        },
        exitApp() {},
        alert(_title, _message, buttons) {
            buttons?.[0]?.onPress?.();
        },
        async share() {
            return { action: 'dismissedAction' };
        },
        async openURL(url) {
            globalThis.open?.(url, '_blank', 'noopener');
        }
    };
}

globalThis[KEY] ??= createStage();

export const stage = globalThis[KEY];
