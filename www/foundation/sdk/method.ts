/** Makes the SDK's methods out of the host's actions. Types of options and answers come from the bridge's services. */
import type { ActionName, Arguments, ChannelName, Reply, ServiceName } from '../bridge/services';
import { type Answer, exec, execSync } from './core';

export interface Callbacks<T> {
    success?(answer: T): void;
    fail?(reason: unknown): void;
}

/** The record that an action takes. */
type Taken<S extends ServiceName, A extends ActionName<S>> =
    Arguments<S, A> extends [(infer First)?, ...unknown[]] ? Exclude<First, string | undefined> : never;

/** What the host gets for an option that is absent or false. */
type Defaults<T> = { [K in keyof T]?: unknown };

type Camel<K extends string> = K extends `${infer Head}_${infer Tail}` ? `${Head}${Capitalize<Camel<Tail>>}` : K;

type OptionsFor<T, D> = {
    [K in keyof D & keyof T & string as K | Camel<K>]?: D[K] extends readonly unknown[]
        ? T[K]
        : D[K] extends object
          ? OptionsFor<NonNullable<T[K]>, D[K]>
          : T[K];
};

/** In place of defaults: the caller's options go to the host as they are. */
export const AS_GIVEN = 'as given';

type Shape<S extends ServiceName, A extends ActionName<S>> = typeof AS_GIVEN | Defaults<Taken<S, A>> | undefined;

type Given<S extends ServiceName, A extends ActionName<S>, Form, More> = Form extends typeof AS_GIVEN
    ? [options: Taken<S, A> & More]
    : [options?: OptionsFor<Taken<S, A>, Form> & More];

const isRecord = (value: unknown): value is Record<string, unknown> =>
    typeof value === 'object' && value !== null && !Array.isArray(value);

const toCamel = (key: string) => key.replace(/_(\w)/g, (_, letter) => letter.toUpperCase());

/** An option goes by the host's own key or by that key in camel case. */
function fill(defaults: Record<string, unknown>, options: Record<string, unknown>) {
    const record: Record<string, unknown> = {};

    for (const key of Object.keys(defaults)) {
        const otherwise = defaults[key];
        const given = options[toCamel(key)] ?? options[key];

        if (isRecord(otherwise)) {
            record[key] = fill(otherwise, isRecord(given) ? given : {});
        } else {
            record[key] = otherwise === undefined ? given : given || otherwise;
        }
    }

    return record;
}

function toArguments(shape: unknown, options: object = {}): any {
    const { success, fail, ...given } = options as Callbacks<unknown> & Record<string, unknown>;

    if (shape === undefined) {
        return [];
    }

    return [isRecord(shape) ? fill(shape, given) : given];
}

const request =
    (useTimeout: boolean) =>
    <S extends ServiceName, A extends ActionName<S>, const Form extends Shape<S, A> = undefined>(
        service: S,
        action: A,
        shape?: Form
    ) =>
    (...[options]: Given<S, A, Form, Callbacks<Answer<Reply<S, A>>>>): Promise<Answer<Reply<S, A>>> =>
        exec(service, action, toArguments(shape, options), options?.success, options?.fail, useTimeout);

/** A question that the host answers by itself. */
export const ask = request(true);
/** A question that the user answers, so it may take any time. */
export const askUser = request(false);

/** Something to do, without an answer. */
export const tell =
    <S extends ServiceName, A extends ActionName<S>, const Form extends Shape<S, A> = undefined>(
        service: S,
        action: A,
        shape?: Form
    ) =>
    (...[options]: Given<S, A, Form, {}>): void =>
        execSync(service, action, toArguments(shape, options));

/** A channel: the callback hears every message, the promise gives the first one. */
export const listen =
    <S extends ServiceName, A extends ChannelName<S> & ActionName<S>>(service: S, action: A) =>
    (callback?: (message: Answer<Reply<S, A>>) => void): Promise<Answer<Reply<S, A>>> =>
        exec(service, action, [] as any, callback, () => undefined, false);
