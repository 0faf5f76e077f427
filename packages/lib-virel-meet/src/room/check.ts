import { errors, VirelError } from '../errors';

const MAX_TEXT = 20_000;
const MAX_RECORD = 50_000;

const kinds = {
    text: (value: unknown): value is string => typeof value === 'string' && value.length <= MAX_TEXT,
    flag: (value: unknown): value is boolean => typeof value === 'boolean',
    number: (value: unknown): value is number => Number.isFinite(value),
    record: (value: unknown): value is Record<string, any> =>
        typeof value === 'object' &&
        value !== null &&
        !Array.isArray(value) &&
        JSON.stringify(value).length <= MAX_RECORD,
    texts: (value: unknown): value is string[] => Array.isArray(value) && value.every(kinds.text),
    media: (value: unknown): value is 'audio' | 'video' => value === 'audio' || value === 'video',
    any: (_value: unknown): _value is any => true
};

type Kinds = {
    [Kind in keyof typeof kinds]: (typeof kinds)[Kind] extends (value: any) => value is infer T ? T : never;
};
export type Fields = Record<string, keyof Kinds | `${keyof Kinds}?`>;
export type Values<F extends Fields> = {
    [Name in keyof F]: F[Name] extends `${infer Kind extends keyof Kinds}?`
        ? Kinds[Kind] | undefined
        : Kinds[F[Name] & keyof Kinds];
};

/** The same as the one who asks gives them: what isn't needed may be left out. */
export type Given<F extends Fields> = Partial<Values<F>> & {
    [Name in keyof F as F[Name] extends `${string}?` ? never : Name]: Values<F>[Name];
};

/** Takes the named fields out of a frame, or refuses it. */
export function readFields<F extends Fields>(frame: Record<string, unknown>, fields: F): Values<F> {
    const values: Record<string, unknown> = {};
    for (const [name, kind] of Object.entries(fields)) {
        const value = frame[name];
        if (kind.endsWith('?') && (value === undefined || value === null)) {
            continue;
        }
        if (!kinds[kind.replace('?', '') as keyof Kinds](value)) {
            throw new VirelError(errors.connection.OTHER_ERROR, `"${name}" is missing or not as expected`);
        }
        values[name] = value;
    }
    return values as Values<F>;
}
