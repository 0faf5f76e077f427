import { useRef, useState } from 'preact/hooks';

import { goBack, useShown } from '../../foundation/nav';
import { api, me } from '../api';
import { ErrorCode, type Schedule } from '../api/records';
import { tellChange, useChanges } from '../changes';
import { codeOf, isRefusal, tellFailure } from '../parts/failures';
import { leaveGone } from '../parts/gone';
import { takesPart } from './roles';

/** The shown schedule. Who has no part in it any more learns so and leaves the page. */
export function useSchedule(id: string) {
    const [schedule, setSchedule] = useState<Schedule>();
    const [failed, setFailed] = useState(false);
    const latest = useRef(schedule);
    const gone = useRef(false);

    function show(changed: Schedule) {
        latest.current = changed;
        setSchedule(changed);
    }

    async function load() {
        setFailed(false);
        try {
            const loaded = await api.schedule(id);

            if (takesPart(loaded, me().user_id)) {
                show(loaded);
            } else {
                await leaveGone(id, '您已经不在此日程中');
            }
        } catch (error) {
            if (isRefusal(error, ErrorCode.SCHEDULE_GONE)) {
                await leaveGone(id);
            } else {
                setFailed(true);
                tellFailure(error, `请求日程基本信息出错${codeOf(error)}`);
            }
        }
    }

    useChanges(news => {
        if (news.kind === 'changed' && news.schedule._id === id) {
            show(news.schedule);
        }
        gone.current ||= news.kind === 'removed' && news.id === id;
    });
    useShown(({ again }) => {
        if (!again) {
            load();
        } else if (gone.current) {
            // The editor found that out.
            goBack();
        }
    });

    return {
        schedule,
        failed,
        load,
        /** Shows a change here and in the lists below. */
        change: (edit: (schedule: Schedule) => Schedule) =>
            tellChange({ kind: 'changed', schedule: edit(latest.current!), moved: false })
    };
}
