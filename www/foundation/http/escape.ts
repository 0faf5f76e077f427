/** The platform keeps names and links in HTML-escaped form. Inside the apps texts are plain. */
const REFERENCES: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;', "'": '&#39;' };
const CHARACTERS: Record<string, string> = { amp: '&', lt: '<', gt: '>', quot: '"', apos: "'", nbsp: '\u00a0' };

export const escapeString = (text: string) => text.replace(/[&<>"']/g, character => REFERENCES[character]);

export const unescapeString = (text: string) =>
    text.replace(/&(?:#x([\da-f]{1,6})|#(\d{1,7})|(amp|lt|gt|quot|apos|nbsp));/gi, (whole, hex, decimal, name) => {
        if (name) {
            return CHARACTERS[name.toLowerCase()];
        }
        const code = Number.parseInt(hex ?? decimal, hex ? 16 : 10);

        return code <= 0x10ffff ? String.fromCodePoint(code) : whole;
    });

/** The same for every text of a record or list, at any depth. */
export function unescapeObject<T>(value: T): T {
    if (typeof value === 'string') {
        return unescapeString(value) as T;
    }
    if (Array.isArray(value)) {
        return value.map(unescapeObject) as T;
    }
    if (value && typeof value === 'object') {
        const result: Record<string, unknown> = {};

        for (const key of Object.keys(value)) {
            result[key] = unescapeObject((value as Record<string, unknown>)[key]);
        }

        return result as T;
    }

    return value;
}
