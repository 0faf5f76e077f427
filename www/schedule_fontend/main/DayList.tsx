import { Badge } from '../parts/Badge';
import { NoSchedules } from '../parts/NoSchedules';
import { openDetail } from '../routes';
import type { DayEntry } from '../rules/occurrences';
import { monthDayText, today, type WallTime } from '../rules/time';

export function DayList({ day, entries }: { day: WallTime; entries: DayEntry[] }) {
    if (!entries.length) {
        return <NoSchedules text='今天没有会议或其他活动' />;
    }

    return (
        <section class='day-list'>
            <h2>
                {day === today() && '今天，'}
                {monthDayText(day)}
            </h2>
            <ul>
                {entries.map(({ schedule, fullDay, startTime, endTime }) => (
                    <li key={schedule._id}>
                        <button type='button' class='schedule-row' onClick={() => openDetail(schedule._id)}>
                            <span class='schedule-times'>
                                <span>{fullDay ? '全天' : startTime}</span>
                            </span>
                            <Badge type={schedule.type} />
                            <span class='schedule-subject'>
                                {schedule.subject}
                                {!fullDay && (
                                    <small>
                                        {startTime}-{endTime}
                                    </small>
                                )}
                            </span>
                        </button>
                    </li>
                ))}
            </ul>
        </section>
    );
}
