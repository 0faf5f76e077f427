const MAX_FAILURES = 10;
const PERIOD_MS = 60_000;

/**
 * Slows down whoever guesses: after so many failures in a minute nothing they give is right until it is over. Others go on
 * as before, and the waiting counts as no failure.
 */
export class Brake {
    private readonly failures = new Map<string, number[]>();

    accepts(who: string, isRight: boolean, now: number): boolean {
        for (const each of this.failures.keys()) {
            if (!this.recent(each, now).length) {
                this.failures.delete(each);
            }
        }
        const recent = this.recent(who, now);
        if (recent.length >= MAX_FAILURES) {
            return false;
        }
        if (!isRight) {
            this.failures.set(who, [...recent, now]);
        }
        return isRight;
    }

    private recent(who: string, now: number): number[] {
        return (this.failures.get(who) ?? []).filter(at => now - at < PERIOD_MS);
    }
}
