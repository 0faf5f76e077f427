/*
 * Hands out console writers that drop what is below a level, set for everybody or for one id.
 */
import type { LogLevel } from '../library';

const order: LogLevel[] = ['trace', 'debug', 'info', 'log', 'warn', 'error'];
const levels = new Map<string, LogLevel>();
let common: LogLevel = 'warn';

export function setLogLevel(level: LogLevel): void {
    common = level;
    // Levels by id are forgotten here, so set them after the common one.
    levels.clear();
}

export function setLogLevelById(level: LogLevel, id: string): void {
    levels.set(id, level);
}

export function getLogger(id: string) {
    const write =
        (level: LogLevel) =>
        (...values: unknown[]) => {
            // Looked up at each write, so a new level also reaches loggers handed out earlier.
            if (order.indexOf(level) >= order.indexOf(levels.get(id) ?? common)) {
                console[level](`[lib-virel-meet/${id}]`, ...values);
            }
        };
    return { debug: write('debug'), info: write('info'), warn: write('warn'), error: write('error') };
}
