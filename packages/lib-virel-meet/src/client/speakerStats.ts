/*
 * Adds up, per participant, the milliseconds spent as dominant speaker. Finished stretches sit in
 * the records, while the running one is kept as a start time and booked when the dominant speaker
 * changes. The functions that get() hands out read both live, so a result goes on counting after
 * it was fetched.
 */
import type { SpeakerRecord } from '../protocol';
import type { SpeakerStats } from '../types';

/** How long each participant spoke, those who left included. */
export class SpeakerTimes {
    private readonly records = new Map<string, SpeakerRecord>();
    private dominant: string | undefined;
    private since = 0;

    constructor(private readonly ownId: string) {}

    start(records: SpeakerRecord[], dominant: string | undefined): void {
        this.records.clear();
        for (const record of records) {
            this.records.set(record.id, record);
        }
        this.dominant = dominant;
        this.since = Date.now();
    }

    join(id: string, name: string | undefined): void {
        // Who comes back under the same id keeps the earlier total, say 4000 ms, and counts as
        // present again.
        this.records.set(id, { id, name, total: this.records.get(id)?.total ?? 0, left: false });
    }

    rename(id: string, name: string | undefined): void {
        const record = this.records.get(id);
        if (record) {
            record.name = name;
        }
    }

    leave(id: string): void {
        if (this.dominant === id) {
            // Books the running stretch and ends it; otherwise time would go on counting for
            // somebody who has left.
            this.change(undefined);
        }
        const record = this.records.get(id);
        if (record) {
            record.left = true;
        }
    }

    change(id: string | undefined): void {
        if (id === this.dominant) {
            return;
        }
        // With nobody dominant, or an id without a record, nothing is booked, but the new stretch
        // starts all the same.
        const record = this.dominant && this.records.get(this.dominant);
        if (record) {
            record.total += Date.now() - this.since;
        }
        this.dominant = id;
        this.since = Date.now();
    }

    get(): Record<string, SpeakerStats> {
        const entries = [...this.records.values()].map((record): [string, SpeakerStats] => [
            record.id,
            {
                isLocalStats: () => record.id === this.ownId,
                hasLeft: () => record.left,
                getUserId: () => record.id,
                getDisplayName: () => record.name,
                setDisplayName: name => {
                    record.name = name;
                },
                isDominantSpeaker: () => record.id === this.dominant,
                getTotalDominantSpeakerTime: () =>
                    record.total + (record.id === this.dominant ? Date.now() - this.since : 0)
            }
        ]);
        return Object.fromEntries(entries);
    }
}
