/** The ways from one screen to another, with all that is handed over. What a restart must find again is in the address. */
import { ask, go } from '../foundation/nav';
import { local } from '../foundation/page/storage';
import type { Filter } from './api';
import type { QueryResult, Schedule } from './api/records';
import type { Form, Person } from './rules/editor';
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

/** What a form held that wasn't saved. It opens also over another form of the same address. */
const asDraft = (draft?: object) => ({ draft: draft && Date.now() });

/** A changed schedule that wasn't saved, with what the form held before. */
export interface Edited {
    form: Form;
    before: Form[];
}

export const openEditor = (scheduleId: string, draft?: Edited) =>
    go(PAGES.edit, { scheduleId, ...asDraft(draft) }, draft);
export const openNew = (day?: WallTime, draft?: Form) =>
    go(PAGES.create, { day: day === undefined ? undefined : dateText(day), ...asDraft(draft) }, draft);
export const openList = () => go(PAGES.list);
export const openSearch = () => go(PAGES.search);
export const openInvitations = () => go(PAGES.invitations);

export interface ChoiceOptions<Code = string | number> {
    kind: 'type' | 'repeat' | 'remind';
    rows: [code: Code, label: string][];
    value: Code;
}

export const askChoice = <Code>(options: ChoiceOptions<Code>) => ask<Code>(PAGES.select, {}, options);

export interface PeopleOptions {
    kind: 'participant';
    people: Person[];
    mayRemove: boolean;
}

export const askPeople = (people: Person[], mayRemove: boolean) =>
    ask<Person[]>(PAGES.select, {}, { kind: 'participant', people, mayRemove } satisfies PeopleOptions);

export interface DeadlineOptions {
    /** "YYYY-MM-DD", or nothing for never. */
    deadline?: string;
    /** The end of the schedule itself. */
    end: WallTime;
}

export const askDeadline = (options: DeadlineOptions) => ask<string>(PAGES.deadline, {}, options);

export interface Filtered {
    wanted: Filter;
    result: QueryResult;
}

export const askFilter = (last: Filter) => ask<Filtered>(PAGES.filter, {}, last);
