import type { Solution } from '../records';

const WEEK = 7 * 24 * 3600_000;

export const isNew = ({ create_time }: Pick<Solution, 'create_time'>, now = Date.now()) => now - create_time < WEEK;

/** What a category tab shows; "" is the tab for all. */
export const solutionsIn = (solutions: Solution[], category: string) =>
    solutions.filter(
        ({ app_hide_mode, category_id }) => app_hide_mode !== 1 && (category === '' || category_id === category)
    );
