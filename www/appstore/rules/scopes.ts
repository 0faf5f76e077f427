import type { Scopes } from '../../foundation/bridge/services';

/** The paths of the chosen departments, and for each position of a chosen person its path with the person's id. */
export const scopesOf = ({ organizations, employees }: Scopes) => [
    ...organizations.map(({ path }) => path),
    ...employees.flatMap(({ user_id, positions }) => (positions ?? []).map(({ path }) => path + user_id))
];
