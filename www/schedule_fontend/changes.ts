import { announcer } from '../foundation/nav';
import type { QueryResult, Schedule } from './api/records';

/** What the user did to a schedule. Screens that lie below hear of it at once. */
export type Change =
    /** Also when that isn't sure: the server may have kept a new or changed schedule that it never confirmed. */
    | { kind: 'created' }
    /** Also when somebody else may have changed it, and it was only read anew. */
    | { kind: 'changed'; schedule: Omit<Schedule, 'commentCount'> & Partial<Schedule> }
    | { kind: 'removed'; id: string };

export const [tellChange, useChanges] = announcer<Change>();

/** Loaded records after a change; those of a list keep their places. */
export function applyChange<S extends Schedule>(schedules: S[], change: Change): S[] {
    switch (change.kind) {
        case 'removed':
            return schedules.filter(({ _id }) => _id !== change.id);
        case 'changed':
            return schedules.map(schedule =>
                schedule._id === change.schedule._id ? { ...schedule, ...change.schedule } : schedule
            );
        default:
            return schedules;
    }
}

export const applyToResult = (result: QueryResult, change: Change): QueryResult => ({
    ...result,
    noRepeatSchedules: applyChange(result.noRepeatSchedules, change),
    repeatSchedules: applyChange(result.repeatSchedules, change)
});
