/** The host and the platform need a moment between two installations. */
const PAUSE = 800;

/** Runs one piece of work after another, with a pause after the start of each, or after its end. */
export function queue(after: 'start' | 'end') {
    let last: Promise<unknown> = Promise.resolve();

    return <T>(run: () => Promise<T>): Promise<T> => {
        const started = last.then(() => ({ work: run() }));

        last = started
            .then(({ work }) => (after === 'end' ? work.catch(() => undefined) : undefined))
            .then(() => new Promise(resolve => setTimeout(resolve, PAUSE)));

        return started.then(({ work }) => work);
    };
}
