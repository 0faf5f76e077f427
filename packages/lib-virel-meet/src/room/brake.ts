const MAX_FAILURES = 10;
const PERIOD_MS = 60_000;

/** Slows down whoever guesses: after so many failures in a minute nothing is tried until it is over. */
export class Brake {
    private readonly failures = new Map<string, number[]>();

    mayTry(what: string, now: number): boolean {
        return this.recent(what, now).length < MAX_FAILURES;
    }

    failed(what: string, now: number): void {
        for (const each of this.failures.keys()) {
            if (!this.recent(each, now).length) {
                this.failures.delete(each);
            }
        }
        this.failures.set(what, [...this.recent(what, now), now]);
    }

    private recent(what: string, now: number): number[] {
        return (this.failures.get(what) ?? []).filter(at => now - at < PERIOD_MS);
    }
}
