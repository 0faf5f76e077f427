/** A browser has no protected storage, so secrets last as long as the page. */
const secrets = new Map<string, string>();

export const readSecret = async (name: string): Promise<string | null> => secrets.get(name) ?? null;

export async function writeSecret(name: string, text: string | null) {
    if (text === null) {
        secrets.delete(name);
    } else {
        secrets.set(name, text);
    }
}
