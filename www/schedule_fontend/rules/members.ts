import type { Attitude, Member, Schedule } from '../api/records';

export const memberOf = ({ attendees }: Schedule, userId: string): Member | undefined =>
    attendees.find(({ member }) => member === userId);

/** Who refused or was removed has no part in a schedule any more. */
export function takesPart(schedule: Schedule, userId: string) {
    const own = memberOf(schedule, userId);

    return own !== undefined && own.attitude !== 'REFUSE';
}

export const withMember = (schedule: Schedule, userId: string, changes: Partial<Member>): Schedule => ({
    ...schedule,
    attendees: schedule.attendees.map(entry => (entry.member === userId ? { ...entry, ...changes } : entry))
});

export const withAnswer = (schedule: Schedule, userId: string, attitude: Attitude): Schedule => ({
    ...withMember(schedule, userId, { attitude }),
    isAccepted: attitude === 'ACCEPT'
});

const infoOf = ({ attendeesInfo }: Schedule, userId?: string) =>
    attendeesInfo.find(({ username }) => username === userId);

export const nameOf = (schedule: Schedule, userId: string) => infoOf(schedule, userId)?.name ?? '';

/** Who invited the user: without a name for that, the sponsor did. */
export const inviterOf = (schedule: Schedule, userId: string) =>
    (infoOf(schedule, memberOf(schedule, userId)?.inviter) ?? infoOf(schedule, schedule.sponsor))?.name ?? '';
