import type { Schedule } from '../api/records';
import { openDetail } from '../routes';
import { type DayGroup, type Row, timesOf } from '../rules/lists';
import { progressOf } from '../rules/tasks';
import { groupText, today } from '../rules/time';
import { Badge } from './Badge';

function ScheduleRow({ row }: { row: Row }) {
    const { _id, type, subject, attendees = [] } = row.schedule;

    return (
        <li>
            <button type='button' class='schedule-row' onClick={() => openDetail(_id)}>
                <span class='schedule-times'>
                    {timesOf(row).map(time => (
                        <span key={time}>{time}</span>
                    ))}
                </span>
                <Badge type={type} />
                <span class='schedule-subject'>{subject}</span>
                {type !== 'MEETING' && attendees.length > 0 && (
                    <span class='schedule-progress'>{progressOf(attendees)}%</span>
                )}
            </button>
        </li>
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
                        <ScheduleRow key={`${row.schedule._id} ${row.at}`} row={row} />
                    ))}
                </ul>
            </section>
        ))}
    </>
);
