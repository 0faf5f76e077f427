/*
 * Fills a calendar with example data by way of its own create, answer, complete and comment calls.
 * One path walks a fixed table of plans whose days count from today, so that the picture stays
 * current whenever it is seeded; each plan becomes a schedule, gets its answers and comments, and
 * is then dated back. The other path makes a given number of plain schedules in one month.
 */
import type { Calendar } from './calendar';
import type { Schedule } from './records';
import { DAY, dateText, dayOf, now, timeText, wallTime } from './time';

const HOUR = DAY / 24;

/**
 * People stand as keys without "u-", several in one text with spaces between: "anna ben" becomes
 * u-anna and u-ben. Whatever is left out falls back on seeding, such as to a meeting without
 * repetition or reminder.
 */
interface Plan {
    /** Days from today. */
    day: number;
    /** "09:30-10:15", or how many whole days. */
    at: string | number;
    subject: string;
    sponsor: string;
    others?: string;
    task?: boolean;
    repeat?: Schedule['repeat'];
    location?: string;
    remark?: string;
    remind?: number;
    /** Who has accepted, who has refused and who has completed the task already. */
    accepted?: string;
    refused?: string;
    completed?: string;
    comments?: [string, string][];
}

/**
 * Repeating plans begin in the past so that their occurrences surround today: the yearly one at
 * -360 comes round again in about five days. Whoever accepts, refuses or completes is also among
 * the others of that plan, and whoever completes a task is listed as having accepted it.
 */
const MONTH: Plan[] = [
    {
        day: -20,
        at: '09:00-09:15',
        subject: '每日站会',
        sponsor: 'chen',
        others: 'anna ben',
        accepted: 'anna ben',
        repeat: 'DAY',
        location: '三楼茶水间',
        remind: 15
    },
    {
        day: -24,
        at: '14:00-15:30',
        subject: '管理层周会',
        sponsor: 'anna',
        others: 'ben dora',
        accepted: 'ben',
        repeat: 'WEEK',
        location: '1201 会议室',
        remark: '请提前更新各部门进度表。'
    },
    {
        day: -45,
        at: 1,
        subject: '房租到期',
        sponsor: 'ben',
        others: 'anna',
        accepted: 'anna',
        repeat: 'MONTH',
        task: true
    },
    {
        day: -360,
        at: 1,
        subject: '公司周年庆',
        sponsor: 'anna',
        others: 'ben chen',
        accepted: 'ben chen',
        repeat: 'YEAR'
    },
    {
        day: -12,
        at: '10:00-18:00',
        subject: '整理季度报表',
        sponsor: 'anna',
        others: 'ben chen',
        task: true,
        accepted: 'ben chen',
        completed: 'ben chen',
        comments: [['ben', '数据已经核对过两遍。']]
    },
    { day: -8, at: 3, subject: '深圳出差', sponsor: 'ben', others: 'anna', accepted: 'anna', location: '深圳' },
    { day: -3, at: '16:00-17:00', subject: '候选人面试', sponsor: 'ben', others: 'anna fang', accepted: 'anna fang' },
    {
        day: 0,
        at: '10:30-11:30',
        subject: '新版发布评审',
        sponsor: 'anna',
        others: 'ben chen emil',
        accepted: 'ben',
        refused: 'emil',
        location: '1203 会议室',
        remark: '先看演示，再决定发布日期。',
        remind: 15,
        comments: [
            ['ben', '投影仪已经预订。'],
            ['anna', '谢谢！大家请准时。']
        ]
    },
    { day: 0, at: 1, subject: '客户开放日', sponsor: 'anna', others: 'ben chen', accepted: 'ben chen' },
    {
        day: 1,
        at: '09:00-18:00',
        subject: '准备发布说明',
        sponsor: 'chen',
        others: 'anna ben',
        task: true,
        accepted: 'anna ben',
        completed: 'ben',
        remind: 60
    },
    {
        day: 1,
        at: '13:00-14:00',
        subject: '与汉堡合作伙伴讨论第三季度国际市场推广方案、预算与人员安排',
        sponsor: 'dora',
        others: 'anna ben',
        accepted: 'anna'
    },
    {
        day: 2,
        at: '15:00-16:00',
        subject: '预算讨论',
        sponsor: 'ben',
        others: 'anna chen',
        remark: '请带上去年的数字。'
    },
    {
        day: 3,
        at: '22:00-02:00',
        subject: '服务器迁移',
        sponsor: 'chen',
        others: 'anna ben',
        accepted: 'ben',
        task: true
    },
    { day: 5, at: '09:30-11:00', subject: '设计评审', sponsor: 'emil', others: 'anna chen', accepted: 'chen' },
    {
        day: 6,
        at: 2,
        subject: '团队建设',
        sponsor: 'fang',
        others: 'anna ben chen',
        accepted: 'ben',
        location: '千岛湖'
    },
    {
        day: 9,
        at: '10:00-12:00',
        subject: '安全培训',
        sponsor: 'fang',
        others: 'anna ben chen',
        accepted: 'anna ben chen'
    },
    { day: 13, at: '09:00-17:00', subject: '提交年度计划', sponsor: 'anna', others: 'ben', accepted: 'ben', task: true }
];

/**
 * Splitting an empty text gives one empty key; without the filter, a plan with no such people
 * would yield the id "u-".
 */
const ids = (keys = '') =>
    keys
        .split(' ')
        .filter(Boolean)
        .map(key => `u-${key}`);

function scopeOf({ day, at }: Pick<Plan, 'day' | 'at'>) {
    const date = dayOf(now()) + day * DAY;

    // The end names the last day itself, hence at - 1: three days from the 10th on give the 10th
    // to the 12th.
    if (typeof at === 'number') {
        return { start: dateText(date), end: dateText(date + (at - 1) * DAY) };
    }
    const [start, end] = at.split('-').map(time => wallTime(`${dateText(date)} ${time}`));

    // An end earlier than the start belongs to the next day: "22:00-02:00" would otherwise end 20
    // hours before it starts.
    return { start: timeText(start), end: timeText(end < start ? end + DAY : end) };
}

/** A month full of life around today, for everybody that the phone can sign in as. */
export function seedCalendar(calendar: Calendar) {
    for (const plan of MONTH) {
        const sponsor = `u-${plan.sponsor}`;
        const schedule = calendar.create(sponsor, {
            subject: plan.subject,
            location: plan.location ?? '',
            remark: plan.remark ?? '',
            type: plan.task ? 'TASK' : 'MEETING',
            isFullDay: typeof plan.at === 'number',
            timeScope: scopeOf(plan),
            repeat: plan.repeat ?? 'NONE',
            remind: plan.remind ?? -1,
            participant: ids(plan.others)
        });
        const scheduleId = schedule._id;

        for (const userId of ids(plan.accepted)) {
            calendar.answer(userId, { scheduleId, attitude: 'ACCEPT' });
        }
        for (const userId of ids(plan.refused)) {
            calendar.answer(userId, { scheduleId, attitude: 'REFUSE', reason: '当天在外地出差' });
        }
        for (const userId of ids(plan.completed)) {
            calendar.complete(userId, { scheduleId, description: '已完成并归档' });
        }
        for (const [key, content] of plan.comments ?? []) {
            calendar.comment(`u-${key}`, { scheduleId, content });
        }
        // Comes last because it dates the entries that the calls above have added. The day is two
        // before the start or before today, whichever is earlier: a plan for day 5 is created on
        // day -2, one for day -20 on day -22.
        backdate(schedule, Math.min(plan.day, 0) - 2);
    }
}

/** All this happened before the server started: one thing after the other, an hour apart. */
function backdate(schedule: Schedule, day: number) {
    const created = dayOf(now()) + day * DAY + 9 * HOUR;

    schedule.createTime = timeText(created);
    // Entries are newest first, so the reversed copy runs from the oldest, and copying leaves the
    // schedule's own order alone. With creation at 09:00, the first entry gets 10:00 and the
    // second 11:00.
    for (const [index, entry] of [...schedule.entries].reverse().entries()) {
        entry.createTime = timeText(created + (index + 1) * HOUR);
    }
}

/** Many schedules in one month ("YYYY-MM"), to see how a page bears them. */
export function seedMonth(calendar: Calendar, userId: string, count: number, month: string) {
    // An empty month means the current one. Text that can't be read gives NaN here, and timeText
    // then throws at the first schedule.
    const first = wallTime(`${month || dateText(now()).slice(0, 7)}-01`);

    for (let number = 0; number < count; number++) {
        // Days run from 1 to 28, which every month has, and hours from 08:00 to 17:00. Number 30
        // falls on the 3rd at 08:00; from number 140 on, the times repeat.
        const start = first + (number % 28) * DAY + (8 + (number % 10)) * HOUR;

        calendar.create(userId, {
            subject: `日程 ${number + 1}`,
            type: number % 3 ? 'MEETING' : 'TASK',
            timeScope: { start: timeText(start), end: timeText(start + HOUR) },
            repeat: 'NONE'
        });
    }

    return count;
}
