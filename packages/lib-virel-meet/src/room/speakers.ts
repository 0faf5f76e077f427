/*
 * Picks the dominant speaker from reported levels that fade with age, and books speaking time when
 * a speaker's turn ends. `report` drives the choice; a change goes through `makeDominant`, which
 * closes the running turn before it starts the next. Until then the turn lives only in `dominant`
 * and `since`, so `records` adds it on reading and `remove` must close it first.
 */
import type { SpeakerRecord } from '../protocol';

const AUDIBLE = 0.02;
/** Somebody else has to be clearly louder, or the picture would jump with every word. */
const LOUDER = 1.5;
const FADING_MS = 1000;
const KEPT_PREVIOUS = 10;
/** So many of those who left are remembered. */
const KEPT_LEFT = 1000;

/** Chooses who is speaking from the levels that the participants report, and keeps the time of each. */
export class Speakers {
    private readonly levels = new Map<string, { level: number; at: number }>();
    private readonly totals = new Map<string, SpeakerRecord>();
    private since = 0;
    private previous: string[] = [];
    private silence = false;
    dominant: string | undefined;

    add(id: string, name: string | undefined): void {
        // Somebody who returns under the same id keeps the time from before.
        this.totals.set(id, { id, name, total: this.totals.get(id)?.total ?? 0, left: false });
    }

    rename(id: string, name: string | undefined): void {
        const record = this.totals.get(id);
        if (record) {
            record.name = name;
        }
    }

    remove(id: string, now: number): void {
        if (this.dominant === id) {
            this.close(now);
        }
        this.levels.delete(id);
        this.previous = this.previous.filter(each => each !== id);
        const record = this.totals.get(id);
        if (record) {
            record.left = true;
            this.forgetOne();
        }
    }

    /** Of those who left, the one who spoke least. */
    private forgetOne(): void {
        const left = [...this.totals.values()].filter(each => each.left);
        // One leaves per call, so dropping one is enough to keep the limit.
        if (left.length > KEPT_LEFT) {
            const least = left.reduce((one, other) => (other.total < one.total ? other : one));
            this.totals.delete(least.id);
        }
    }

    records(now: number): SpeakerRecord[] {
        // With a total of 4000, `since` at 10000 and `now` at 12500, the dominant one shows 6500.
        // The copies leave the stored totals alone.
        return [...this.totals.values()].map(record =>
            record.id === this.dominant ? { ...record, total: record.total + now - this.since } : { ...record }
        );
    }

    /** Takes one level; answers with what the room must tell, if anything changed. */
    report(id: string, level: number, now: number) {
        // Stored first, so that a report by the dominant speaker counts in full below.
        this.levels.set(id, { level, at: now });
        const heard = (each: string | undefined) => {
            const last = each === undefined ? undefined : this.levels.get(each);
            return last ? last.level * Math.max(0, 1 - (now - last.at) / FADING_MS) : 0;
        };
        const silence = heard(this.dominant) < AUDIBLE && level < AUDIBLE;
        // A dominant level of 0.3 from 500 ms ago counts as 0.15, so a newcomer needs more than
        // 0.225.
        const takesOver = id !== this.dominant && level >= AUDIBLE && level > heard(this.dominant) * LOUDER;
        if (!takesOver && silence === this.silence) {
            return undefined;
        }
        if (takesOver) {
            this.makeDominant(id, now);
        }
        this.silence = silence;
        return this.dominant ? { id: this.dominant, previous: this.previous, silence } : undefined;
    }

    private makeDominant(id: string, now: number): void {
        const before = this.dominant;
        this.close(now);
        if (before) {
            this.previous = [before, ...this.previous.filter(each => each !== before)];
        }
        // Builds new arrays, so a list that `report` gave out earlier doesn't change.
        this.previous = this.previous.filter(each => each !== id).slice(0, KEPT_PREVIOUS);
        this.dominant = id;
        this.since = now;
    }

    private close(now: number): void {
        const record = this.dominant && this.totals.get(this.dominant);
        if (record) {
            record.total += now - this.since;
        }
        this.dominant = undefined;
    }
}
