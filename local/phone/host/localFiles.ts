import type { TransferError } from '../../../www/foundation/bridge/globals';

/** Files that the phone gave to this page, by the local address under which the page knows them. */
const files = new Map<string, File>();

function addressOf(file: Blob): string {
    const url = URL.createObjectURL(file);

    files.set(url, file instanceof File ? file : new File([file], 'file', { type: file.type }));

    return url;
}

export function keepFile(path: string, file: File) {
    files.set(path, file);
}

/** Files travel as what they are; the page gets addresses that it can show, read and send. */
export function withLocalAddresses(value: unknown): unknown {
    if (value instanceof Blob) {
        return addressOf(value);
    }
    if (Array.isArray(value)) {
        return value.map(withLocalAddresses);
    }
    if (value && typeof value === 'object') {
        return Object.fromEntries(Object.entries(value).map(([key, part]) => [key, withLocalAddresses(part)]));
    }

    return value;
}

export async function findFile(address: string): Promise<File> {
    const path = address.replace(/^file:\/\/(?=[a-z]+:|\/)/, '');
    const known = files.get(path) ?? files.get(address);

    if (known) {
        return known;
    }
    if (/^(blob|data):/.test(path)) {
        const response = await fetch(path).catch(() => undefined);

        if (response) {
            return new File([await response.blob()], 'file');
        }
    }
    const error: TransferError = { code: 'file', message: `There is no local file ${address.slice(0, 80)}` };

    throw error;
}
