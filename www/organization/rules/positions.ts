import { rebaseList } from '../../foundation/ui/rebase';
import type { EmployeePosition, OrgEmployee } from '../records';

/** What a chosen department gives to a position. */
export type Place = Pick<EmployeePosition, 'org_id' | 'org_name' | 'org_path'>;

let lastId = 0;

const newPosition = (place: Place, primary: boolean): EmployeePosition => ({
    ...place,
    id: `${Date.now()}${++lastId}`,
    job_title: '',
    primary
});

/** A member's positions as the platform has them. They are known by their departments, and there by their order. */
export const withIds = (positions: OrgEmployee['positions']): EmployeePosition[] =>
    positions.map((position, at) => ({
        ...position,
        id: `${position.org_id}/${positions.slice(0, at).filter(({ org_id }) => org_id === position.org_id).length}`
    }));

/** A member without a position starts with one in the organization itself. */
export const startWith = (positions: EmployeePosition[], root: Place) =>
    positions.length ? positions : [newPosition(root, true)];

export const addPosition = (positions: EmployeePosition[], place: Place) => [...positions, newPosition(place, false)];

export const changePosition = (positions: EmployeePosition[], id: string, change: Partial<EmployeePosition>) =>
    positions.map(position => (position.id === id ? { ...position, ...change } : position));

export const removePosition = (positions: EmployeePosition[], id: string) =>
    positions.filter(position => position.id !== id);

export const makePrimary = (positions: EmployeePosition[], id: string) =>
    positions.map(position => ({ ...position, primary: position.id === id }));

const primaryOf = (positions: EmployeePosition[]) => positions.find(({ primary }) => primary)?.id;

const isAlike = (one: EmployeePosition, other: EmployeePosition) =>
    one.org_id === other.org_id && one.job_title?.trim() === other.job_title?.trim();

/** Whether others have moved or removed a position that was edited, and the member has none like it now. */
export const isOvertaken = (before: EmployeePosition[], edited: EmployeePosition[], now: EmployeePosition[]) =>
    edited.some(
        position =>
            before.some(old => old.id === position.id && !isAlike(old, position)) &&
            !now.some(other => other.id === position.id || isAlike(other, position))
    );

/** What an administrator has edited, on top of what others have made of the positions since. One stays the primary one. */
export function rebasePositions(before: EmployeePosition[], edited: EmployeePosition[], now: EmployeePosition[]) {
    const isNew = ({ id }: EmployeePosition) => !before.some(position => position.id === id);
    const added = now.filter(isNew);
    // An earlier try may have added one, of which no answer came.
    const idOf = (position: EmployeePosition) => added.find(other => isAlike(other, position))?.id ?? position.id;
    const own = edited.map(position => (isNew(position) ? { ...position, id: idOf(position) } : position));
    const all = rebaseList(before, own, now, ({ id }) => id);
    const primary = primaryOf(primaryOf(own) === primaryOf(before) ? now : own);

    return makePrimary(all, (all.find(({ id }) => id === primary) ?? all[0])?.id);
}

export const isTitled = ({ job_title }: EmployeePosition) => Boolean(job_title?.trim());

/** The phrase that tells what is wrong with a member's positions, if anything. People who asked to join have no title. */
export function complaintAboutPositions(positions: EmployeePosition[]) {
    if (!positions.length) {
        return 'Employee.list.positionWarn';
    }
    if (positions.filter(({ primary }) => primary).length !== 1) {
        return 'Employee.list.primaryWarn';
    }

    return positions.every(isTitled) ? undefined : 'Position.list.jobWarn';
}
