/** What a deployment's configuration file may work with: values, operators and methods without side effects. */

export type Values = Record<string, any>;

/**
 * Marks one piece of the file as impossible to work out; `Reader` skips that piece and goes on.
 * What must end the whole reading is thrown as a plain `Error` instead.
 */
export class Unreadable extends Error {}

/** A few lines can double a text, a list or a record until no phone holds it. */
const MAX_SIZE = 100_000;

/**
 * `typeof` calls `null` and lists objects too, so both are ruled out by hand.
 */
export const isRecord = (value: unknown): value is Values =>
    typeof value === 'object' && value !== null && !Array.isArray(value);

/**
 * Exactly 100,000 letters or entries still pass. It looks at a value that already exists, so
 * whatever builds one up in steps has to call it at each step.
 */
export function limited<T extends string | unknown[]>(value: T): T {
    if (value.length > MAX_SIZE) {
        throw new Unreadable();
    }

    return value;
}

/** Whatever becomes a text or a number has to be one already: of nested lists, a text could be endless. */
export function plain<T>(value: T): T {
    if (typeof value === 'object' && value !== null) {
        throw new Unreadable();
    }

    return value;
}

/** Counts a record as often as it is found: one that holds itself never ends. */
export function checkSize(config: Values) {
    // A stack of its own instead of recursion, so that deep nesting can't use up the call stack.
    const found: unknown[] = [config];

    for (let count = 0; found.length > 0; count++) {
        const value = found.pop();

        // Texts, numbers and empty values count as well, not only the records and lists around
        // them.
        if (count > MAX_SIZE) {
            throw new Error('The configuration is too large');
        }
        if (typeof value === 'object' && value !== null) {
            for (const part of Object.values(value)) {
                found.push(part);
            }
        }
    }
}

/**
 * `Reader` has passed the arguments through `plain` before they get here. Methods that join or
 * insert text check the length of their result with `limited`.
 */
export const TEXT_METHODS: Record<string, (text: string, ...args: any[]) => unknown> = {
    concat: (text, ...more) => limited(text + more.join('')),
    endsWith: (text, end) => text.endsWith(end),
    includes: (text, part) => text.includes(part),
    indexOf: (text, part) => text.indexOf(part),
    // Replaces the first occurrence only, as JavaScript does for a text. The function keeps `$&`
    // and the like in `by` from being read as patterns.
    replace: (text, part, by) => limited(text.replace(String(part), () => String(by))),
    slice: (text, from, to) => text.slice(from, to),
    split: (text, mark) => text.split(mark),
    startsWith: (text, start) => text.startsWith(start),
    // The second argument is a length, not an end, so the text is cut twice: `'Blue.'` from 0 with
    // length 4 gives `Blue`.
    substr: (text, from, length) => text.slice(from).slice(0, length),
    substring: (text, from, to) => text.substring(from, to),
    toLowerCase: text => text.toLowerCase(),
    toUpperCase: text => text.toUpperCase(),
    trim: text => text.trim()
};

export const LIST_METHODS: Record<string, (list: unknown[], ...args: any[]) => unknown> = {
    concat: (list, ...more) => limited(list.concat(...more)),
    includes: (list, entry) => list.includes(entry),
    // Built up entry by entry instead of with the built-in `join`, so that nested lists are
    // refused and the length is checked on the way. `null` and `undefined` become empty texts, and
    // an empty list gives one too.
    join: (list, mark = ',') =>
        list.reduce<string>(
            (text, entry, index) => limited(text + (index > 0 ? plain(mark) : '') + (plain(entry) ?? '')),
            ''
        )
};

/**
 * Wraps an operator so that both sides have to be plain before JavaScript can convert them.
 */
const plainly =
    (operate: (a: any, b: any) => unknown) =>
    (a: unknown, b: unknown): unknown =>
        operate(plain(a), plain(b));

// biome-ignore lint/suspicious/noDoubleEquals: the file says it so
const isLike = (a: any, b: any) => (a == null || b == null ? a == b : plain(a) == plain(b));

/**
 * `+` joins when either side is a text and adds otherwise. `===` and `!==` convert nothing, so
 * they accept lists and records and compare them by identity. `==` lets a record be compared with
 * `null`, as in `config.hosts != null`.
 */
export const BINARY: Record<string, (a: any, b: any) => unknown> = {
    '+': plainly((a, b) => (typeof a === 'string' || typeof b === 'string' ? limited(`${a}${b}`) : a + b)),
    '-': plainly((a, b) => a - b),
    '*': plainly((a, b) => a * b),
    '/': plainly((a, b) => a / b),
    '%': plainly((a, b) => a % b),
    '==': isLike,
    '!=': (a, b) => !isLike(a, b),
    '===': (a, b) => a === b,
    '!==': (a, b) => a !== b,
    '<': plainly((a, b) => a < b),
    '<=': plainly((a, b) => a <= b),
    '>': plainly((a, b) => a > b),
    '>=': plainly((a, b) => a >= b),
    // Own keys only, so `'toString' in config` is false unless the file has set it.
    in: (a, b) => isRecord(b) && Object.hasOwn(b, plain(a))
};

/**
 * `!` and `typeof` take any value, since neither turns a list into a text; the signs do, and need
 * a plain one.
 */
export const UNARY: Record<string, (value: any) => unknown> = {
    '!': value => !value,
    '-': value => -plain(value),
    '+': value => +plain(value),
    typeof: value => typeof value,
    void: () => undefined
};

export function read(owner: any, key: string) {
    if (owner === undefined || owner === null) {
        throw new Unreadable();
    }

    // Inherited properties read as `undefined`, so `config.constructor.prototype` never gets to
    // the built-in `Object`. The own keys of a text are its `length` and its positions.
    return Object.hasOwn(Object(owner), key) ? owner[key] : undefined;
}

export function known<T>(table: Record<string, T>, name: string): T {
    // Without this check a method called `constructor` would be found on the table's own
    // prototype.
    if (!Object.hasOwn(table, name)) {
        throw new Unreadable();
    }

    return table[name];
}
