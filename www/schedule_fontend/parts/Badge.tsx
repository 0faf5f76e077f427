import type { ScheduleType } from '../api/records';

export const typeName = (type: ScheduleType) => (type === 'MEETING' ? '会议' : '任务');

/** The round sign of a meeting or a task. */
export const Badge = ({ type }: { type: ScheduleType }) => (
    <span class={`badge ${type === 'MEETING' ? 'meeting' : 'task'}`} role='img' aria-label={typeName(type)}>
        {typeName(type)[0]}
    </span>
);
