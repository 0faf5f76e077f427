import { useRef, useState } from 'preact/hooks';

import { api } from '../api';
import type { Schedule } from '../api/records';
import { applyChange, type Change } from '../changes';
import { tellFailure } from '../parts/failures';
import { type Dated, type Marks, markDays, readSpan } from '../rules/occurrences';
import { dateText, type WallTime } from '../rules/time';
import { daysOfGrid } from './grid';

interface Month {
    records: Schedule[];
    dated: Dated[];
    marks: Map<WallTime, Marks>;
}

function readMonth(month: number, records: Schedule[]): Month {
    const dated = records.map(readSpan);

    return { records, dated, marks: markDays(dated, daysOfGrid(month)) };
}

/** What the server told of each month, by its number, and how many invitations wait for an answer. */
export function useMonths() {
    const [months, setMonths] = useState<ReadonlyMap<number, Month>>(new Map());
    const [invitations, setInvitations] = useState(0);
    const [failed, setFailed] = useState(false);
    /** The newest request for each month. */
    const asked = useRef<Record<number, object>>({});
    const profile = useRef<Promise<unknown> | undefined>(undefined);

    async function load(month: number, isQuiet = false) {
        const mine = {};
        const days = daysOfGrid(month);

        asked.current[month] = mine;
        setFailed(false);
        try {
            const result = await api.month(dateText(days[0]), dateText(days[days.length - 1]));

            if (mine === asked.current[month]) {
                const records = [...result.noRepeatSchedules, ...result.repeatSchedules];

                setInvitations(result.unconfirmedCount ?? 0);
                setMonths(known => new Map(known).set(month, readMonth(month, records)));
            }
            // Once, and never in the way of the first month.
            profile.current ??= api.saveProfile().catch(() => undefined);
        } catch (error) {
            if (mine === asked.current[month]) {
                setFailed(true);
                if (!isQuiet) {
                    tellFailure(error);
                }
            }
        }
    }

    return {
        months,
        invitations,
        failed,
        /** Shows at once what the user did, wherever that was. */
        change: (change: Change) =>
            setMonths(
                known =>
                    new Map([...known].map(([at, { records }]) => [at, readMonth(at, applyChange(records, change))]))
            ),
        /** Asks for these months, and forgets all others: what was done on another screen may have changed any. */
        refresh(wanted: number[], isQuiet = false) {
            asked.current = {};
            // At first there are none, and the calendar needn't be drawn for that.
            if (months.size) {
                setMonths(known => new Map([...known].filter(([month]) => wanted.includes(month))));
            }
            for (const month of new Set(wanted)) {
                load(month, isQuiet);
            }
        },
        load
    };
}
