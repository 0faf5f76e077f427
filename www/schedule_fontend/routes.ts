/** The ways from one screen to another, with all that is handed over. What a restart must find again is in the address. */
import { go } from '../foundation/nav';
import { local } from '../foundation/page/storage';
import type { Filter } from './api';
import type { RepeatRule, Schedule, ScheduleType } from './api/records';
import type { Person } from './rules/editor';
import { dateText, type WallTime } from './rules/time';

export const PAGES = {
    detail: 'schedule_detail/schedule.html',
    create: 'schedule/schedule-new.html',
    edit: 'schedule/schedule-edit.html',
    select: 'schedule/schedule-select.html',
    deadline: 'schedule/schedule-deadline-setting.html',
    list: 'list-mode/list-mode.html',
    filter: 'list-mode/filter.html',
    search: 'search/search.html',
    invitations: 'unconfirm/index.html'
} as const;

/** The schedule that was opened last, for a detail page whose address names none. */
export const lastOpened = () => local.get('scheduleID', '');

/** Both keys outlive this page, for the next one. */
export function openDetail({ _id, type }: Pick<Schedule, '_id' | 'type'>) {
    local.set('scheduleID', _id);
    local.set('scheduleType', type);
    go(PAGES.detail, { scheduleID: _id });
}

export const openEditor = (scheduleId: string) => go(PAGES.edit, { scheduleId });
export const openNew = (day?: WallTime) => go(PAGES.create, { day: day === undefined ? undefined : dateText(day) });
export const openList = () => go(PAGES.list);
export const openSearch = () => go(PAGES.search);
export const openInvitations = () => go(PAGES.invitations);

export interface Choice<Kind = ChoiceOptions['kind'], Code = string | number> {
    kind: Kind;
    rows: [code: Code, label: string][];
    value: Code;
    onChoose(code: Code): void;
}

export type ChoiceOptions = Choice<'type', ScheduleType> | Choice<'repeat', RepeatRule> | Choice<'remind', number>;

export interface PeopleOptions {
    kind: 'participant';
    people: Person[];
    mayRemove: boolean;
    onChange(people: Person[]): void;
}

export const openSelect = (options: ChoiceOptions | PeopleOptions) => go(PAGES.select, {}, options);

export interface DeadlineOptions {
    /** "YYYY-MM-DD", or nothing for never. */
    deadline?: string;
    /** The end of the schedule itself. */
    end: WallTime;
    onChange(deadline?: string): void;
}

export const openDeadline = (options: DeadlineOptions) => go(PAGES.deadline, {}, options);

export const openFilter = (last: Filter) => go(PAGES.filter, {}, last);
