import { useEffect, useRef, useState } from 'preact/hooks';

import { isUnanswered } from '../../foundation/http';
import { failureText, orMade, useReturn } from '../../foundation/kit';
import { alert } from '../../foundation/ui';
import { api } from '../api';
import { t } from '../phrases';
import { type Approvals, addPage, decide, NONE, needsMore, nextPage, PAGE_SIZE } from '../rules/approvals';

/** Whether all these requests were decided in this way; the last decisions come first. */
async function areAmong(code: string, status: string, ids: string[]) {
    const found = await api.approvalPetitions(code, status, 0, ids.length + PAGE_SIZE);

    return ids.every(id => found.some(application => application.id === id));
}

/** The requests of an organization: page by page, and as the administrator decides them. */
export function useApprovals(code: string) {
    const [approvals, setApprovals] = useState(NONE);
    /** Why there is nothing to show. */
    const [error, setError] = useState<unknown>();
    const latest = useRef(approvals);
    const running = useRef<Promise<unknown>>(Promise.resolve());

    function show(changed: Approvals) {
        latest.current = changed;
        setApprovals(changed);
    }

    /**
     * One request at a time: a decision moves people from one counted list to the other, and a page that is on its way
     * meanwhile would miss some.
     */
    function inTurn(run: () => Promise<void>) {
        const done = running.current.then(run);

        running.current = done.catch(() => undefined);

        return done;
    }

    async function next(asked: Approvals) {
        const { status, skip } = nextPage(asked);

        return addPage(asked, await api.approvalPetitions(code, status, skip, PAGE_SIZE));
    }

    /** Loads one page, and further ones until there is something new; after the pending requests come the decided ones. */
    async function loadPage() {
        setError(undefined);
        try {
            let asked: Approvals;

            do {
                asked = latest.current;
                show(await next(asked));
            } while (needsMore(asked, latest.current));
        } catch (reason) {
            if (latest.current.list.length) {
                await alert(failureText(reason, t('Approval.message.error')));
            } else {
                setError(reason);
            }
        }
    }

    const restart = () =>
        inTurn(() => {
            show(NONE);

            return loadPage();
        });

    /** The old ones stay until as many are there, or when that fails. */
    const renew = () =>
        inTurn(async () => {
            let fresh = NONE;

            do {
                fresh = await next(fresh);
            } while (fresh.more && fresh.list.length < Math.max(1, latest.current.list.length));
            show(fresh);
        }).catch(() => undefined);

    useReturn(renew);
    // biome-ignore lint/correctness/useExhaustiveDependencies: another organization has other requests.
    useEffect(() => {
        restart();
    }, [code]);

    const load = () => inTurn(loadPage);
    const { list, more } = approvals;

    return {
        list,
        more,
        /** The list for a screen that has something to tell instead until it is there. */
        loaded: { value: list.length || !more ? list : undefined, error, reload: load },
        restart,
        load,
        /** Rejects when the platform takes no decision. */
        decide: (ids: string[], ops: 'APPROVE' | 'REJECT') =>
            inTurn(async () => {
                const status = ops === 'APPROVE' ? 'APPROVED' : 'REJECTED';

                // Somebody else's decision is told as one.
                await orMade(
                    api.decide(code, ids, ops),
                    async error => isUnanswered(error) && (await areAmong(code, status, ids))
                );
                show(decide(latest.current, ids, status));
            })
    };
}
