import type { EmployeePosition } from '../records';

/** What a chosen department gives to a position. */
export type Place = Pick<EmployeePosition, 'org_id' | 'org_name' | 'org_path'>;

let lastId = 0;

const newPosition = (place: Place, primary: boolean): EmployeePosition => ({
    ...place,
    id: `${Date.now()}${++lastId}`,
    job_title: '',
    primary
});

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
