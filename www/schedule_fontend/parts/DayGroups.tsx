import type { ComponentChildren } from 'preact';
import { useMemo, useState } from 'preact/hooks';

import { eachRow, ListEnd } from '../../foundation/ui';
import type { Schedule } from '../api/records';
import { type DayGroup, timesOf } from '../rules/lists';
import { progressOf } from '../rules/tasks';
import { groupText, today } from '../rules/time';
import { ScheduleRow } from './ScheduleRow';

function Progress({ schedule: { type, attendees = [] } }: { schedule: Schedule }) {
    return type === 'MEETING' || !attendees.length ? null : (
        <span class='schedule-progress'>{progressOf(attendees)}%</span>
    );
}

/** So many days are made at once. */
export const DAYS = 60;

interface DayGroupsProps {
    /** Gives the first days. A new function is a new list. */
    days(count: number): DayGroup[];
    /** Stand above them. */
    before?: DayGroup[];
    /** Stands behind the last day. */
    children?: ComponentChildren;
}

/** Rows under the headings of their days, as the running list, the filter and the search show them. */
export function DayGroups({ days, before = [], children }: DayGroupsProps) {
    const [count, setCount] = useState(DAYS);
    // One more tells whether the list goes on.
    const groups = useMemo(() => days(count + 1), [days, count]);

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
