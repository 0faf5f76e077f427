import { Refusal } from '.';

/**
 * For a change that failed: its answer alone may have got lost, or somebody else was faster. It counts when `isMade` finds
 * it made.
 */
export async function orMade(change: Promise<unknown>, isMade: () => Promise<boolean>) {
    try {
        await change;
    } catch (error) {
        if (!(await isMade().catch(() => false))) {
            throw error;
        }
    }
}

type Find<T> = () => Promise<T | undefined>;

/** What was sent and got no answer, with the way to find it: the server may have done it all the same. */
const unanswered = new Map<string, Find<any>>();

/** So long an answer that was lost is looked for before the user is told to try again. */
const LOOK_MS = 3000;

/**
 * Sends something that must not be there twice, also when the user tries again after a lost answer. `find` looks for it
 * among what is new since the first try.
 */
export async function once<T>(what: unknown, send: () => Promise<T>, find: Find<T>): Promise<T> {
    const key = JSON.stringify(what);
    const look = unanswered.get(key) ?? find;
    let done = unanswered.has(key) ? await look() : undefined;

    try {
        done ??= await send();
    } catch (error) {
        if (!(error instanceof Refusal)) {
            unanswered.set(key, look);
            done = await Promise.race([
                look().catch(() => undefined),
                new Promise<undefined>(resolve => setTimeout(resolve, LOOK_MS))
            ]);
        }
        if (!done) {
            throw error;
        }
    }
    unanswered.delete(key);

    return done;
}
