import type { ComponentChildren } from 'preact';

import type { Schedule } from '../api/records';
import { openDetail } from '../routes';
import { Badge } from './Badge';

interface ScheduleRowProps {
    schedule: Schedule;
    /** One or two lines before the title. */
    times?: string[];
    /** A quieter line below it. */
    detail?: string;
    /** What stands at the right end. */
    children?: ComponentChildren;
}

/** A schedule in a list; a tap opens it. */
export const ScheduleRow = ({ schedule, times, detail, children }: ScheduleRowProps) => (
    <li>
        <button type='button' class='schedule-row' onClick={() => openDetail(schedule)}>
            {times && (
                <span class='schedule-times'>
                    {times.map(time => (
                        <span key={time}>{time}</span>
                    ))}
                </span>
            )}
            <Badge type={schedule.type} />
            <span class='schedule-text'>
                <span class='schedule-subject'>{schedule.subject}</span>
                {detail && <small>{detail}</small>}
            </span>
            {children}
        </button>
    </li>
);
