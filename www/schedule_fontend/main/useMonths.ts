import { useRef, useState } from 'preact/hooks';

import { api } from '../api';
import type { Schedule } from '../api/records';
import { tellFailure } from '../parts/failures';
import { type Dated, type Marks, markDays, readSpan } from '../rules/occurrences';
import { dateText, type WallTime } from '../rules/time';
import { daysOfGrid } from './grid';

interface Month {
    schedules: Dated[];
    marks: Map<WallTime, Marks>;
}

function readMonth(month: number, records: Schedule[]): Month {
    const schedules = records.map(readSpan);

    return { schedules, marks: markDays(schedules, daysOfGrid(month)) };
}

/** What the server told of each month, by its number, and how many invitations wait for an answer. */
export function useMonths() {
    const [months, setMonths] = useState<Record<number, Month | undefined>>({});
    const [invitations, setInvitations] = useState(0);
    const [failed, setFailed] = useState(false);
    const turn = useRef(0);
    const profile = useRef<Promise<unknown> | undefined>(undefined);

    async function load(month: number) {
        const mine = ++turn.current;
        const days = daysOfGrid(month);

        setFailed(false);
        try {
            const result = await api.month(dateText(days[0]), dateText(days[days.length - 1]));

            // After this month no other was asked for.
            if (mine === turn.current) {
                const records = [...result.noRepeatSchedules, ...result.repeatSchedules];

                setInvitations(result.unconfirmedCount ?? 0);
                setMonths(known => ({ ...known, [month]: readMonth(month, records) }));
            }
            // Once, and never in the way of the first month.
            profile.current ??= api.saveProfile().catch(() => undefined);
        } catch (error) {
            if (mine === turn.current) {
                setFailed(true);
                tellFailure(error);
            }
        }
    }

    return {
        months,
        invitations,
        failed,
        load,
        /** Forgets all but these two, since what was done on another screen may have changed any month. */
        keep: (one: number, other: number) => setMonths(known => ({ [one]: known[one], [other]: known[other] }))
    };
}
