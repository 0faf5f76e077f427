import { useRef } from 'preact/hooks';

import { goBack, useShown } from '../../foundation/nav';
import { useLoaded } from '../../foundation/ui';
import type { Schedule } from '../api/records';
import { tellChange, useChanges } from '../changes';
import { loadSchedule } from '../parts/loading';

/** The shown schedule, with all that is done to it here or in the editor. */
export function useSchedule(id: string) {
    const loaded = useLoaded(() => loadSchedule(id));
    const latest = useRef(loaded.value);
    const gone = useRef(false);

    latest.current = loaded.value;
    useChanges(news => {
        if (news.kind === 'changed' && news.schedule._id === id) {
            latest.current = news.schedule;
            loaded.change(news.schedule);
        }
        gone.current ||= news.kind === 'removed' && news.id === id;
    });
    useShown(() => {
        // The editor found that out.
        if (gone.current) {
            goBack();
        }
    });

    return {
        loaded,
        /** Shows a change here and in the lists below. */
        change: (edit: (schedule: Schedule) => Schedule) =>
            tellChange({ kind: 'changed', schedule: edit(latest.current!), moved: false })
    };
}
