let enabled = false;

const write =
    (stream: 'log' | 'warn' | 'error', label: string) =>
    (...texts: unknown[]) => {
        if (enabled) {
            console[stream](`Quorvane JS-SDK [${label}]: ${texts.join(' ')}`);
        }
    };

/** Silent until enabled. Device logs can be read by others, so arguments and replies stay out of them. */
export const logger = {
    enable() {
        enabled = true;
    },
    disable() {
        enabled = false;
    },
    log: write('log', 'Log'),
    warn: write('warn', 'Warn'),
    error: write('error', 'Error')
};
