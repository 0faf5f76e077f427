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
    /** So many requests at the top of each list of the platform are known. */
    pending: number;
    decided: number;
}

export const NONE: Approvals = { list: [], history: false, more: true, pending: 0, decided: 0 };

/** Nobody decides about somebody who can't be shown. */
export const isPending = ({ status, addresser }: OrgApplication) => status === 'APPLYING' && Boolean(addresser);

/** What to ask for next. */
export const nextPage = ({ history, pending, decided }: Approvals) =>
    history ? { status: 'APPROVED,REJECTED,IGNORED', skip: decided } : { status: 'APPLYING', skip: pending };

/**
 * Adds what came. A short page of pending requests is their last. Newer requests push known ones into the next page, and
 * these count as well: else a page full of them would come again and again.
 * Among the decided ones may be some that pend here still, since another administrator decided them. Those behind them
 * have moved up meanwhile, past the pages that were asked for, so all that pend are asked for once more.
 */
export function addPage({ list, history, pending, decided }: Approvals, page: OrgApplication[]): Approvals {
    const came = new Map(page.filter(Boolean).map(application => [application.id, application]));
    const known = new Set(list.map(({ id }) => id));
    const all = [
        ...list.map(each => came.get(each.id) ?? each),
        ...[...came.values()].filter(({ id }) => !known.has(id))
    ];
    const ended = page.length < PAGE_SIZE;
    const moved =
        history && list.some(each => each.status === 'APPLYING' && (came.get(each.id) ?? each).status !== 'APPLYING');

    return {
        list: all,
        history: !moved && (history || ended),
        more: (moved || !(history && ended)) && all.length <= MOST,
        pending: moved ? 0 : history ? pending : pending + page.length,
        decided: history ? decided + page.length : decided
    };
}

/** Whether the next page belongs to the same step: this one told nothing new, or of requests that wait out of sight. */
export const needsMore = (before: Approvals, now: Approvals) =>
    now.more &&
    ((before.history && !now.history) ||
        (now.list.length === before.list.length &&
            (now.history !== before.history || now.pending + now.decided < now.list.length)));

/** After the administrator decided these, which moves them to the top of the history. */
export const decide = (approvals: Approvals, ids: string[], status: 'APPROVED' | 'REJECTED'): Approvals => ({
    ...approvals,
    // They may be asked for from the top just now.
    pending: Math.max(0, approvals.pending - ids.length),
    decided: approvals.decided + ids.length,
    list: approvals.list.map(application => (ids.includes(application.id) ? { ...application, status } : application))
});
