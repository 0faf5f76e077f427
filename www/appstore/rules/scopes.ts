import type { Scopes } from '../../foundation/bridge/services';
import { rebase, rebaseList } from '../../foundation/ui/rebase';
import type { AppCategory } from '../records';

/** What the host didn't tell is unset, and stays as it is unless the user sets it. */
export interface Settings {
    range?: 'all' | 'someone';
    chosen: Scopes;
    category?: AppCategory;
    shortcut?: boolean;
    pin?: boolean;
}

/** The paths of the chosen departments, and for each position of a chosen person its path with the person's id. */
export const scopesOf = ({ organizations, employees }: Scopes) => [
    ...organizations.map(({ path }) => path),
    ...employees.flatMap(({ user_id, positions }) => (positions ?? []).map(({ path }) => path + user_id))
];

/** Who sees the app is one setting, whether that is everybody or a list. */
const withVisible = ({ range, chosen, ...others }: Settings) => ({ ...others, visible: { range, chosen } });

/** What an administrator has set, on top of what others have set since; of a list, both change what they changed. */
export function rebaseSettings(before: Settings, edited: Settings, now: Settings): Settings {
    const { visible, ...others } = rebase(withVisible(before), withVisible(edited), withVisible(now));
    const merged = <K extends keyof Scopes>(kind: K) =>
        rebaseList<Scopes[K][number]>(before.chosen[kind], edited.chosen[kind], now.chosen[kind], ({ id }) => id);

    if ([before, edited, now].every(({ range }) => range === 'someone')) {
        visible.chosen = {
            organizations: merged('organizations'),
            employees: merged('employees')
        };
    }

    return { ...others, ...visible };
}
