export interface Deferred<T = void> {
    promise: Promise<T>;
    resolve(value: T | PromiseLike<T>): void;
    reject(reason?: unknown): void;
}

export function createDeferred<T = void>(): Deferred<T> {
    const deferred = {} as Deferred<T>;

    deferred.promise = new Promise<T>((resolve, reject) => {
        Object.assign(deferred, { resolve, reject });
    });

    return deferred;
}

/** Settles like the given promise, or is rejected when the time runs out before. */
export function timeoutPromise<T>(promise: Promise<T>, milliseconds: number): Promise<T> {
    return new Promise((resolve, reject) => {
        const timer = setTimeout(() => reject(new Error('timeout')), milliseconds);

        promise.then(resolve, reject).finally(() => clearTimeout(timer));
    });
}

/** A whole number between the two, both included. */
export const randomInt = (min: number, max: number) => min + Math.floor(Math.random() * (max - min + 1));

/** Lays over the target the fields of the source that hold something. */
export function assignIfDefined<T extends object>(target: Partial<T>, source: Partial<T>): Partial<T> {
    const given = Object.entries(source).filter(([, value]) => value !== undefined);

    return Object.assign(target, Object.fromEntries(given));
}

/** For comparing names without regard to accents. */
export const normalizeAccents = (text: string) => text.normalize('NFD').replace(/[\u0300-\u036f]/g, '');

export function encodeToBase64URL(text: string): string {
    const bytes = encodeURIComponent(text).replace(/%(..)/g, (_, hex) => String.fromCharCode(Number.parseInt(hex, 16)));

    return btoa(bytes).replace(/=/g, '').replace(/\+/g, '-').replace(/\//g, '_');
}

export function decodeFromBase64URL(text: string): string {
    const padded = text.padEnd(Math.ceil(text.length / 4) * 4, '=');
    const bytes = atob(padded.replace(/-/g, '+').replace(/_/g, '/'));

    return decodeURIComponent(
        Array.from(bytes, byte => `%${byte.charCodeAt(0).toString(16).padStart(2, '0')}`).join('')
    );
}

/** Asked by the layouts of wide screens, where a browser could show the client. */
export const isMobileBrowser = () => false;
