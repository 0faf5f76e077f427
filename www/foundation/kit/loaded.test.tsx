/*
 * Settles loads by hand to play answers that overtake each other, fail, or meet a change made
 * meanwhile. Screen draws through Loaded and leaves the functions that settle its load in a shared
 * record; Value draws nothing and only hands out what useLoaded returns. A first load that fails
 * shows its reason, while a failed renewal leaves the value that was there.
 */
import { render } from 'preact';
import { expect, test } from 'vitest';

import { settled } from '../bridge/testHost';
import { HttpError } from '../http';
import { Loaded, Refusal, Status, useLoaded } from '.';

/**
 * Holds the functions of the newest load of an id; loading the same id again overwrites them.
 */
const answers: Record<string, { resolve(text: string): void; reject(error: Error): void }> = {};

let change: (text: string) => void;

function Screen({ id }: { id: string }) {
    const value = useLoaded(
        () =>
            new Promise<string>((resolve, reject) => {
                answers[id] = { resolve, reject };
            }),
        [id]
    );

    change = value.change;

    return (
        <Loaded of={value} failed={id === 'd' ? 'Own text' : undefined}>
            {text => <p>{text}</p>}
        </Loaded>
    );
}

test('a screen shows the newest answer, or the reason why there is none', async () => {
    const show = async (id: string) => {
        render(<Screen id={id} />, document.body);
        await settled();
    };
    const text = async () => {
        await settled();

        return document.body.textContent;
    };

    await show('a');
    await show('b');
    answers.b.resolve('Second');
    expect(await text()).toBe('Second');
    // The load of 'a' began first but answers last. The screen has moved on to 'b', so this text
    // must not appear.
    answers.a.resolve('First');
    expect(await text()).toBe('Second');

    await show('c');
    await expect.poll(text).toBe('Loading...');
    answers.c.reject(new Refusal(400, 'The department was closed.'));
    expect(await text()).toBe('The department was closed.Try again');
    document.querySelector('button')!.click();
    // The click has to load again at once: this must settle the new promise, as the first one was
    // rejected and can't change any more.
    answers.c.resolve('Third');
    expect(await text()).toBe('Third');

    await show('nothing');
    // Null counts as a failure, so the children are not called with it.
    answers.nothing.resolve(null as unknown as string);
    expect(await text()).toBe('Network is unstableTry again');

    await show('d');
    answers.d.reject(new HttpError('network'));
    // The screen's own text also stands in when no answer came, not just for a refusal.
    expect(await text()).toBe('Own textTry again');
    await show('d2');
    // Loaded offers no retry for this status, so the button's label is missing from the text, and
    // the platform's 'Nein' is replaced.
    answers.d2.reject(new Refusal(Status.NOT_ALLOWED, 'Nein'));
    expect(await text()).toBe('You have no permission to do this');
});

test('an answer that was asked for before a change does not undo it, and is asked for again', async () => {
    render(<Screen id='late' />, document.body);
    await settled();
    // Kept apart, because the second load replaces the entry under 'late'.
    const { resolve } = answers.late;

    change('Changed');
    await settled();
    resolve('Old');
    await settled();
    expect(document.body.textContent).toBe('Changed');
    // By now the entry belongs to the load that the outdated answer set off.
    answers.late.resolve('Changed by two');
    await settled();
    expect(document.body.textContent).toBe('Changed by two');
    // Once the entry is gone, a new load would put it back. It stays undefined, so a change with
    // no load under way asks for nothing.
    delete answers.late;
    change('Changed again');
    await settled();
    expect([document.body.textContent, answers.late]).toEqual(['Changed again', undefined]);
});

let shown: ReturnType<typeof useLoaded<string>>;

function Value({ load }: { load(): Promise<string> }) {
    shown = useLoaded(load);

    return null;
}

test.each([
    ['no answer', new HttpError('network'), undefined],
    ['a refusal', new Refusal(404, 'It is gone.'), 'It is gone.']
])('who comes back keeps what was there after %s, which is told if the server gave it', async (_, reason, told) => {
    let answer = Promise.resolve('Here');

    // The function reads the variable when it is called, so the renewal gets the rejected promise
    // set below.
    render(<Value load={() => answer} />, document.body);
    await settled();
    answer = Promise.reject(reason);
    await shown.renew();
    await settled();
    // The value survives both failures. A lost answer leaves no error, while the server's refusal
    // is kept beside the value.
    expect([shown.value, (shown.error as Error | undefined)?.message]).toEqual(['Here', told]);
});

test('who changes something while it is loaded anew is told of no failure', async () => {
    let isOnline = true;

    render(<Value load={async () => (isOnline ? 'Here' : Promise.reject(new HttpError('network')))} />, document.body);
    await settled();
    isOnline = false;
    // Not awaited, so that the change comes while this load is still under way. Its failure must
    // then leave no error behind.
    shown.renew();
    shown.change('Changed');
    await settled();
    expect([shown.value, shown.error]).toEqual(['Changed', undefined]);
});
