import { Refusal } from '.';

/**
 * For a change that failed: its answer alone may have got lost, or somebody else was faster. It counts when `isMade` finds
 * it made. A refusal that has words of its own is told: `error => isUnanswered(error) && …`.
 */
export async function orMade(change: Promise<unknown>, isMade: (error: unknown) => Promise<boolean> | boolean) {
    try {
        await change;
    } catch (error) {
        if (!(await Promise.resolve(isMade(error)).catch(() => false))) {
            throw error;
        }
    }
}

type Find<T> = () => Promise<T | undefined>;

/** What was sent and got no answer, with the way to find it: the server may have done it all the same. */
const unanswered = new Map<string, { look: Find<any>; time: number }>();

/** Whoever sends the same words later than that means them a second time. */
const FORGET_MS = 180_000;

/** So long an answer that was lost is looked for before the user is told to try again. */
const LOOK_MS = 3000;

/**
 * Sends something that must not be there twice, also when the user tries again after a lost answer. `find` looks for it
 * among what is new since the first try.
 */
export async function once<T>(what: unknown, send: () => Promise<T>, find: Find<T>): Promise<T> {
    const key = JSON.stringify(what);
    const tried = unanswered.get(key);
    const isAgain = tried !== undefined && Date.now() - tried.time < FORGET_MS;
    const look = isAgain ? tried.look : find;
    let done = isAgain ? await look() : undefined;

    try {
        done ??= await send();
    } catch (error) {
        if (!(error instanceof Refusal)) {
            unanswered.set(key, { look, time: Date.now() });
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
