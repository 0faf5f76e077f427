import type { ComponentChildren } from 'preact';

import { failureText } from '../foundation/kit';
import { alert, MoreRows } from '../foundation/ui';
import { api, LEVEL_SIZE, type LevelPaging } from './api';
import { t } from './phrases';

/** Loads a part of the tree; gives nothing when that failed, after the user has read why. */
async function load(code: string, id: string, paging: LevelPaging) {
    try {
        return await api.getContacts(code, id, paging);
    } catch (error) {
        await alert(failureText(error, '', t('message.error')));
    }
}

/** The levels of one organization's tree. */
export const levelsOf = (code: string) => ({
    /** The first members and departments of a department. */
    first: (id: string) =>
        load(code, id, { org_skip: 0, org_limit: LEVEL_SIZE, employee_skip: 0, employee_limit: LEVEL_SIZE }),

    departments: async (id: string, org_skip: number) => {
        const level = await load(code, id, { org_skip, org_limit: LEVEL_SIZE });

        return level && (level.children ?? []);
    },

    employees: async (id: string, employee_skip: number) => {
        const level = await load(code, id, { employee_skip, employee_limit: LEVEL_SIZE });

        return level && (level.employees ?? []);
    }
});

interface LevelRowsProps<T> {
    first?: T[] | null;
    load(skip: number): Promise<T[] | undefined>;
    children(item: T): ComponentChildren;
}

/** The departments or the members of a level, of which the first ones are there already. */
export const LevelRows = <T extends { id: string }>(props: LevelRowsProps<T>) => (
    <MoreRows size={LEVEL_SIZE} text={t('Contacts.button.more')} {...props} />
);

/** Stands in a department that was opened and has nothing below it. */
export const NothingBelow = () => <li class='row nothing'>{t('Contacts.content.noInfo')}</li>;
