import { errors, VirelError } from '../errors';
import { MAX_RECORD } from '../protocol';

const MAX_TEXT = 20_000;
/** How deep records may lie in records. */
const MAX_DEPTH = 20;
/** A name that is longer is cut, between characters: nobody is kept out for it. */
const NAME = /^.{0,256}/su;

const isShallow = (value: unknown, depth = MAX_DEPTH): boolean =>
    typeof value !== 'object' ||
    value === null ||
    (depth > 0 && Object.values(value).every(each => isShallow(each, depth - 1)));

const kinds = {
    /** Also an e-mail address. */
    name: (value: unknown): value is string => typeof value === 'string',
    text: (value: unknown): value is string => typeof value === 'string' && value.length <= MAX_TEXT,
    flag: (value: unknown): value is boolean => typeof value === 'boolean',
    number: (value: unknown): value is number => Number.isFinite(value),
    record: (value: unknown): value is Record<string, any> =>
        typeof value === 'object' &&
        value !== null &&
        !Array.isArray(value) &&
        isShallow(value) &&
        JSON.stringify(value).length <= MAX_RECORD,
    texts: (value: unknown): value is string[] => Array.isArray(value) && value.every(kinds.text),
    media: (value: unknown): value is 'audio' | 'video' => value === 'audio' || value === 'video',
    any: (value: unknown): value is any => isShallow(value)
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
        const plainKind = kind.replace('?', '') as keyof Kinds;
        if (!kinds[plainKind](value)) {
            throw new VirelError(errors.connection.OTHER_ERROR, `"${name}" is missing or not as expected`);
        }
        values[name] = plainKind === 'name' ? NAME.exec(value as string)![0] : value;
    }
    return values as Values<F>;
}
