import type { ComponentChildren } from 'preact';

import { Failed, ListEnd, Loading, type Paged } from '../../foundation/ui';
import { t } from '../phrases';

interface ListFootProps {
    list: Paged<unknown>;
    /** Why there is nothing to see, when the first page did not come. */
    failed: string;
    /** In place of a list without items. */
    empty?: ComponentChildren;
    /** Below the last item, if not the word that there is no more. */
    end?: ComponentChildren;
}

/** What stands below a list's items: that more are on their way, that they did not come, or that there are none. */
export function ListFoot({ list, failed, empty, end }: ListFootProps) {
    const { items, state, ended, pages, more, reload } = list;

    // All items may be deleted while others are still to come.
    if (!items.length && (ended || state !== 'ready')) {
        switch (state) {
            case 'loading':
                return <Loading text={t('component.loadmore.loading')} />;
            case 'failed':
                return <Failed text={failed} onRetry={reload} />;
            default:
                return <>{empty}</>;
        }
    }
    if (!ended) {
        return <ListEnd items={items} failed={state === 'failed'} onMore={more} />;
    }

    return <>{end ?? (pages > 1 && <p class='list-end'>{t('component.loadmore.noData')}</p>)}</>;
}
