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

/** Rows under the headings of their days, as the running list, the filter and the search show them. */
export const DayGroups = ({ groups }: { groups: DayGroup<Schedule>[] }) => (
    <>
        {groups.map(({ day, rows }) => (
            <section class='day-group' key={day}>
                <h2 class={day === today() ? 'today' : undefined}>{groupText(day)}</h2>
                <ul>
                    {rows.map(row => (
                        <ScheduleRow key={`${row.schedule._id} ${row.at}`} schedule={row.schedule} times={timesOf(row)}>
                            <Progress schedule={row.schedule} />
                        </ScheduleRow>
                    ))}
                </ul>
            </section>
        ))}
    </>
);
