/*
 * Draws the entries of one day as rows below its date, or just a notice without a heading if there
 * are none.
 */
import { Empty, eachRow } from '../../foundation/ui';
import { ScheduleRow } from '../parts/ScheduleRow';
import type { DayEntry } from '../rules/occurrences';
import { monthDayText, today, type WallTime } from '../rules/time';

export function DayList({ day, entries }: { day: WallTime; entries: DayEntry[] }) {
    if (!entries.length) {
        return <Empty text='今天没有会议或其他活动' />;
    }

    // A full-day entry shows 全天 and no detail; one with startTime 09:00 and endTime 10:00 shows
    // 09:00 and the detail 09:00-10:00.
    return (
        <section class='day-list'>
            <h2>
                {day === today() && '今天，'}
                {monthDayText(day)}
            </h2>
            <ul>
                {eachRow(entries, ({ schedule, fullDay, startTime, endTime }) => (
                    <ScheduleRow
                        key={schedule._id}
                        schedule={schedule}
                        times={[fullDay ? '全天' : startTime]}
                        detail={fullDay ? undefined : `${startTime}-${endTime}`}
                    />
                ))}
            </ul>
        </section>
    );
}
