interface Logger {
    debug(...args: unknown[]): void;
    log(...args: unknown[]): void;
    info(...args: unknown[]): void;
    warn(...args: unknown[]): void;
    error(...args: unknown[]): void;
}

type LogSink = (level: keyof Logger, name: string, args: unknown[]) => void;

const toConsole: LogSink = (level, name, args) => console[level](`[${name}]`, ...args);

const sinks = new Set<LogSink>([toConsole]);

/** Further places for log lines, such as the collector that sends them to the deployment. */
export function addLogSink(sink: LogSink): () => void {
    sinks.add(sink);

    return () => sinks.delete(sink);
}

/** A feature's logger, named "features/" and the feature's folder. */
export function getLogger(name: string): Logger {
    const at =
        (level: keyof Logger) =>
        (...args: unknown[]) => {
            for (const sink of sinks) {
                sink(level, name, args);
            }
        };

    return { debug: at('debug'), log: at('log'), info: at('info'), warn: at('warn'), error: at('error') };
}
