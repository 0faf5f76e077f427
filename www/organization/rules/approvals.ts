import type { OrgApplication } from '../records';

export const PAGE_SIZE = 10;
/** A page with more requests than this loads no further ones. */
const MOST = 100;

export interface Approvals {
    list: OrgApplication[];
    /** The pending requests are all there, and the decided ones follow. */
    history: boolean;
    /** There may be more to load. */
    more: boolean;
}

export const NONE: Approvals = { list: [], history: false, more: true };

export const isPending = ({ status }: OrgApplication) => status === 'APPLYING';

/**
 * What to ask for next. A request that was decided here has moved from the pending ones to the top of the history, so
 * each of the two lists is skipped as far as it is on the screen now.
 */
export const nextPage = ({ list, history }: Approvals) => ({
    status: history ? 'APPROVED,REJECTED,IGNORED' : 'APPLYING',
    skip: list.filter(application => isPending(application) !== history).length
});

/** Adds what came. A short page of pending requests is their last. */
export function addPage({ list, history }: Approvals, page: OrgApplication[]): Approvals {
    const known = new Set(list.map(({ id }) => id));
    const all = [...list, ...page.filter(({ id }) => !known.has(id))];
    const ended = page.length < PAGE_SIZE;

    return { list: all, history: history || ended, more: !(history && ended) && all.length <= MOST };
}

/** After the administrator decided these. */
export const decide = (approvals: Approvals, ids: string[], status: 'APPROVED' | 'REJECTED'): Approvals => ({
    ...approvals,
    list: approvals.list.map(application => (ids.includes(application.id) ? { ...application, status } : application))
});
