import isEmpty from 'lodash-es/isEmpty';
import pick from 'lodash-es/pick';
import pickBy from 'lodash-es/pickBy';

import type { RootState } from '../redux/types';
import { safeJsonParse } from '../util/uri';
import { readSecret, writeSecret } from './keystore';
import { logger } from './logger';
import { virelLocalStorage } from './virelLocalStorage';

export interface Persisted<S = any> {
    /** The fields that are kept (true); all of them without a filter. */
    filter?: { [K in keyof S]?: boolean };
    /** What a field holds that was never stored. */
    defaults?: Partial<S>;
    /** Tells which fields, or entries of a list, are of use: what was stored may be damaged, and must not stop the start. */
    isUsable?: (value: any, field: string) => boolean;
    /** The slice is a list. */
    isList?: boolean;
    /** Fields that hold secrets, or true for the whole slice: they go to the phone's protected storage. */
    secure?: true | (keyof S)[];
}

type SliceName = keyof RootState;

class PersistedStateRegistryType {
    private slices = new Map<SliceName, Persisted>();
    /** What lies in the protected storage, as far as it is known. */
    private secrets = new Map<SliceName, string | null>();
    private written: Partial<RootState> = {};

    register<K extends SliceName>(name: K, persisted: Persisted<RootState[K]> = {}) {
        this.slices.set(name, persisted);
    }

    /** Waits until everything stored can be read. */
    async load() {
        const secured = [...this.slices].filter(([, { secure }]) => secure);

        await Promise.all([
            virelLocalStorage.getItem('_initializing'),
            ...secured.map(async ([name]) => this.secrets.set(name, await readSecret(name).catch(report(name))))
        ]);
    }

    getPersistedState(): Partial<RootState> {
        const state: Record<string, unknown> = {};

        for (const [name, persisted] of this.slices) {
            const open = parse(name, virelLocalStorage.getItem(name));
            const secret = parse(name, this.secrets.get(name));

            const { defaults, isList, isUsable = () => true } = persisted;

            if (isList) {
                state[name] = Array.isArray(open) ? open.filter(entry => isUsable(entry, '')) : undefined;
            } else if (open || secret || defaults) {
                state[name] = { ...defaults, ...pickBy(keep({ ...open, ...secret }, persisted), isUsable) };
            }
        }

        return state;
    }

    /** Stores the slices that have changed since they were last stored. */
    persistState(state: RootState) {
        for (const [name, persisted] of this.slices) {
            const slice = state[name] as object;

            if (slice === this.written[name]) {
                continue;
            }
            this.written = { ...this.written, [name]: slice };
            const { open, secret } = separate(keep(slice, persisted), persisted.secure);

            if (open) {
                virelLocalStorage.setItem(name, JSON.stringify(open));
            }
            const text = isEmpty(secret) ? null : JSON.stringify(secret);

            // Where the protected storage could not be read, "no secret" must not erase what lies there.
            if (text !== (this.secrets.get(name) ?? null)) {
                this.secrets.set(name, text);
                writeSecret(name, text).catch(report(name));
            }
        }
    }
}

function report(name: string) {
    return (error: unknown) => {
        logger.error(`The protected storage fails for "${name}"`, error);

        return null;
    };
}

function parse(name: string, text?: string | null): object | undefined {
    try {
        const value = text ? safeJsonParse(text) : undefined;

        return typeof value === 'object' ? (value ?? undefined) : undefined;
    } catch {
        logger.warn(`What was stored for "${name}" cannot be read`);

        return undefined;
    }
}

const keep = (slice: object, { filter }: Persisted): object =>
    filter ? pickBy(slice, (_, field) => filter[field] === true) : slice;

function separate(slice: object, secure: Persisted['secure']): { open?: object; secret?: object } {
    if (secure === true) {
        return { secret: slice };
    }
    const isSecret = (_: unknown, field: string) => secure?.includes(field) === true;

    return secure
        ? { secret: pick(slice, secure as string[]), open: pickBy(slice, (value, field) => !isSecret(value, field)) }
        : { open: slice };
}

export const PersistedStateRegistry = new PersistedStateRegistryType();
