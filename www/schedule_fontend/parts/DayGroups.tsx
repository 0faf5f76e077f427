import type { ComponentChildren } from 'preact';
import { useMemo, useState } from 'preact/hooks';

import { eachRow, ListEnd } from '../../foundation/ui';
import type { Schedule } from '../api/records';
import { type DayGroup, groupsFrom, type Placed, timesOf } from '../rules/lists';
import { progressOf } from '../rules/tasks';
import { groupText, today, type WallTime } from '../rules/time';
import { ScheduleRow } from './ScheduleRow';

function Progress({ schedule: { type, attendees = [] } }: { schedule: Schedule }) {
    return type === 'MEETING' || !attendees.length ? null : (
        <span class='schedule-progress'>{progressOf(attendees)}%</span>
    );
}

/** So many days are made at once. */
export const DAYS = 60;

interface DayGroupsProps {
    placed: Placed[];
    /** The first day, of all if not given. */
    from?: WallTime;
    /** Stand above it. */
    before?: DayGroup[];
    /** Stands behind the last day. */
    children?: ComponentChildren;
}

/** Rows under the headings of their days, as the running list, the filter and the search show them. */
export function DayGroups({ placed, from = Number.NEGATIVE_INFINITY, before = [], children }: DayGroupsProps) {
    const [count, setCount] = useState(DAYS);
    // One more tells whether the list goes on.
    const groups = useMemo(() => groupsFrom(placed, from, count + 1), [placed, from, count]);

    return (
        <>
            {[...before, ...groups.slice(0, count)].map(({ day, rows }) => (
                <section class='day-group' key={day}>
                    <h2 class={day === today() ? 'today' : undefined}>{groupText(day)}</h2>
                    <ul>
                        {eachRow(rows, row => (
                            <ScheduleRow
                                key={`${row.schedule._id} ${row.at}`}
                                schedule={row.schedule}
                                times={timesOf(row)}
                            >
                                <Progress schedule={row.schedule} />
                            </ScheduleRow>
                        ))}
                    </ul>
                </section>
            ))}
            {groups.length > count ? (
                <ListEnd items={groups} failed={false} onMore={() => setCount(count + DAYS)} />
            ) : (
                children
            )}
        </>
    );
}
