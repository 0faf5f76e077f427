import type { Schedule } from '../api/records';

type Kind = Pick<Schedule, 'type' | 'isFullDay'>;

export const NO_REMINDER = -1;

const TIMED: [number, string][] = [
    [15, '15分钟'],
    [30, '30分钟'],
    [60, '1小时'],
    [120, '2小时'],
    [1440, '1天']
];
const FULL_DAY: [number, string][] = [
    [1440, '1天'],
    [2880, '2天']
];

/** The choice of reminders, in minutes before a meeting begins or a task ends. */
export function remindersFor({ type, isFullDay }: Kind): [minutes: number, label: string][] {
    const isMeeting = type === 'MEETING';
    const before = isMeeting ? '提前' : '结束前';
    const moment = isMeeting ? '发生' : '结束';
    const hour = isFullDay ? '(上午9点)' : '';

    return [
        [NO_REMINDER, '无'],
        [0, isFullDay ? `${moment}当天${hour}` : `${moment}时`],
        ...(isFullDay ? FULL_DAY : TIMED).map(([minutes, time]): [number, string] => [
            minutes,
            `${before}${time}${hour}`
        ])
    ];
}

/** As a form shows it; empty for a reminder that this kind of schedule can't have. */
export const reminderLabel = (minutes: number, kind: Kind) =>
    remindersFor(kind).find(([value]) => value === minutes)?.[1] ?? '';

/** As running text. */
export function reminderText(minutes: number, kind: Kind) {
    const label = minutes === NO_REMINDER ? '' : reminderLabel(minutes, kind);

    return label ? label.replace('(', '（').replace(')', '）') : '无提醒';
}
