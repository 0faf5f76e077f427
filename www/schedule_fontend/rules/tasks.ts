import type { Member } from '../api/records';

type Taking = Pick<Member, 'attitude' | 'isCompleted'>;

/** How much of a task is done, in whole per cent: only those who accepted count. */
export function progressOf(attendees: readonly Taking[]) {
    const accepted = attendees.filter(({ attitude }) => attitude === 'ACCEPT');
    const completed = accepted.filter(({ isCompleted }) => isCompleted);

    return accepted.length ? Math.round((completed.length / accepted.length) * 100) : 0;
}
