const SECRET = /token|ticket|secret|signature|password/i;

/** Enough to tell two secrets apart, and of no use to whoever looks over the shoulder. */
export const mask = (secret: string) => `${secret.slice(0, 4)}…`;

/** A reply for the eye: one field a line, and nothing secret. */
export function readable(reply: unknown): string {
    if (typeof reply === 'string') {
        return reply;
    }

    return JSON.stringify(
        reply ?? null,
        (name, value) => (typeof value === 'string' && SECRET.test(name) ? mask(value) : value),
        4
    );
}
