const SECRET = /token|ticket|secret|signature|password/i;
const LONGEST = 100;

/** Enough to tell two secrets apart, and of no use to whoever looks over the shoulder. */
export const mask = (secret: string) => `${secret.slice(0, 4)}…`;

function shorten(name: string, value: unknown) {
    if (typeof value !== 'string') {
        return value;
    }

    return SECRET.test(name) ? mask(value) : value.length > LONGEST ? `${value.slice(0, LONGEST)}…` : value;
}

/** A reply for the eye: one field a line, and nothing secret. Many services only say that they did it. */
export const readable = (reply: unknown) =>
    typeof reply === 'string' ? reply : reply ? JSON.stringify(reply, shorten, 4) : '成功';
