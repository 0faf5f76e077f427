import { useState } from 'preact/hooks';

import { callHost } from '../foundation/bridge/call';
import { announcer, failureText, Refusal } from '../foundation/kit';
import { alert } from '../foundation/ui';
import { api } from './api';
import { t } from './phrases';
import { queue } from './queue';
import type { Solution } from './records';
import type { AppRow } from './rules/rows';

/** Tells the `bundle_id` of what the user has got. */
export const [tellAdded, useAdded] = announcer<string>();

/** What is being installed or acquired, by its `bundle_id`. */
const busy = new Set<string>();
const [tellBusy, useBusyChange] = announcer();

/** Whether it is on its way to the user, on whichever screen that began. */
export function useIsBusy(bundle_id: string) {
    const [isBusy, setBusy] = useState(busy.has(bundle_id));

    useBusyChange(() => setBusy(busy.has(bundle_id)));

    return isBusy;
}

/** Gives what `run` gives, or nothing after a failure, which was told. */
async function get<T>(bundle_id: string, run: () => Promise<T>) {
    if (busy.has(bundle_id)) {
        return;
    }
    busy.add(bundle_id);
    tellBusy();
    try {
        const result = await run();

        tellAdded(bundle_id);

        return result;
    } catch (error) {
        alert(failureText(error, t('message.error')));
    } finally {
        busy.delete(bundle_id);
        tellBusy();
    }
}

const installing = queue('start');
const acquiring = queue('end');

/** Apps that the user wants, until it is their turn. */
const waiting = new Set<AppRow>();

async function installNow(rows: AppRow[]) {
    for (const row of rows) {
        waiting.delete(row);
    }
    const { status } = await callHost('Quorvane_AppStore', 'installApp', {
        app_entries: rows.map(({ app_id, bundle_id }) => ({ app_id, entries: [bundle_id] }))
    });

    if (status !== 0) {
        throw new Error(t('message.error'));
    }
}

export const install = (row: AppRow) =>
    get(row.bundle_id, () => {
        waiting.add(row);

        return installing(async () => {
            if (waiting.has(row)) {
                await installNow([row]);
            }
        });
    });

/** For the end of the page, which would take them along. */
export function installWaiting() {
    if (waiting.size) {
        installNow([...waiting]).catch(() => undefined);
    }
}

/**
 * The solution is filed under the organization's first category, where administrators find it. True when it is new there;
 * the permissions of one that a colleague has acquired meanwhile are his.
 */
export const acquire = (org: string, solution: Solution) =>
    get(solution.bundle_id, () =>
        acquiring(async () => {
            const [category] = await api.categories(org);

            try {
                await api.acquire(org, solution, category);

                return true;
            } catch (error) {
                const known = (await api.solutions(org)).find(({ id }) => id === solution.id);

                if (known?.can_install !== false) {
                    throw error;
                }

                // Without a refusal, only the answer was lost.
                return !(error instanceof Refusal);
            }
        })
    );
